/*
 * Counts down whole seconds and reports each step. Ticks and skips both end in `Advance`, which
 * lowers the remaining time and tells the listeners. For server time the clock decides what is
 * left, and a tick merely has it read again. The remaining time never rises, whatever the clock
 * says.
 */
#include "Game/Services/Timers/GameTimer.h"

#include "Game/Base/SaturatingMath.h"

namespace Game {

GameTimer::GameTimer(TimerSaveData saveData, std::function<UtcTime()> currentTime)
    : _save(std::move(saveData)), _currentTime(std::move(currentTime))
{
    // A save may hold any numbers. The inner `max` keeps the upper bound from falling below 0,
    // which `clamp` doesn't allow.
    _save.RemainingTime = std::clamp(_save.RemainingTime, 0, std::max(0, ReallyElapsedTime()));
}

int GameTimer::ReallyElapsedTime() const
{
    return SaturateToInt(int64_t{_save.Duration} - _save.Skipped);
}

void GameTimer::SkipTimer(int seconds, bool isRewardAd, int hardSpent)
{
    if (IsCompleted())
        return;
    // With 10 seconds left, a skip of 30 counts as 10, so `Skipped` holds what was really taken
    // off.
    const int skipped = std::min(_save.RemainingTime, seconds);
    _save.Skipped = SaturatingAdd(_save.Skipped, skipped);
    _save.SkipsByRewardAd = SaturatingAdd(_save.SkipsByRewardAd, isRewardAd ? 1 : 0);
    _save.HardSpentForSkip = SaturatingAdd(_save.HardSpentForSkip, std::max(0, hardSpent));
    Advance(skipped);
}

void GameTimer::Tick(int deltaTime, GameMode currentGameMode, bool isPauseResume)
{
    if (!IsCompleted() && Runs(currentGameMode, isPauseResume))
        Advance(_save.Mode == TimerMode::ServerTime ? 0 : deltaTime);
}

void GameTimer::CatchUp()
{
    _save.RemainingTime = static_cast<int>(std::clamp<int64_t>(LeftByClock(), 0, _save.RemainingTime));
}

void GameTimer::CorrectStart()
{
    // The server tells whole seconds, so its clock may go back by one at each synchronisation.
    constexpr int64_t Jitter = 1;
    // With 40 seconds left and a clock that says 55, the start moves back by 15, and the clock
    // then says 40 too.
    if (const int64_t surplus = LeftByClock() - _save.RemainingTime; surplus > Jitter)
        _save.StartTime.utc -= std::chrono::seconds(surplus);
}

bool GameTimer::Runs(GameMode currentGameMode, bool isPauseResume) const
{
    switch (_save.Mode) {
    case TimerMode::Offline:
    case TimerMode::ServerTime: return true;
    case TimerMode::Gameplay: return !isPauseResume;
    case TimerMode::GameplayLevel: return !isPauseResume && currentGameMode == GameMode::Level;
    case TimerMode::GameplayExpeditions: return !isPauseResume && currentGameMode == GameMode::Expeditions;
    }
    // Reached by a mode outside the enum, for which the timer stands still.
    return false;
}

int64_t GameTimer::LeftByClock() const
{
    const std::chrono::seconds total(int64_t{_save.Duration} - _save.Skipped);
    const auto passed = _currentTime() - _save.StartTime.utc;
    // Rounded down, also below zero: 59.5 becomes 59 and -0.5 becomes -1. `CatchUp` limits the
    // result.
    return std::chrono::floor<std::chrono::seconds>(total - passed).count();
}

void GameTimer::Advance(int seconds)
{
    _save.RemainingTime = std::max(0, SaturateToInt(int64_t{_save.RemainingTime} - seconds));
    if (_save.Mode == TimerMode::ServerTime)
        CatchUp();

    // Null if no `shared_ptr` owns the timer, where `shared_from_this` would throw.
    const auto self = weak_from_this().lock(); // who hears of the end may let go of the timer
    if (IsCompleted())
        _onCompleted.Emit();
    _onUpdated.Emit();
}

} // namespace Game
