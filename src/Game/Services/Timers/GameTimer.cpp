#include "Game/Services/Timers/GameTimer.h"

#include "Engine/Core/Rounding.h"
#include "Game/Base/SaturatingMath.h"

namespace Game {

GameTimer::GameTimer(TimerSaveData saveData, std::function<UtcTime()> currentTime)
    : _save(std::move(saveData)), _currentTime(std::move(currentTime))
{
    _save.RemainingTime = std::max(0, _save.RemainingTime);
}

int GameTimer::ReallyElapsedTime() const
{
    return SaturateToInt(int64_t{_save.Duration} - _save.Skipped);
}

void GameTimer::SkipTimer(int seconds, bool isRewardAd, int hardSpent)
{
    if (IsCompleted())
        return;
    _save.Skipped = SaturatingAdd(_save.Skipped, std::min(_save.RemainingTime, seconds));
    _save.SkipsByRewardAd = SaturatingAdd(_save.SkipsByRewardAd, isRewardAd ? 1 : 0);
    _save.HardSpentForSkip = SaturatingAdd(_save.HardSpentForSkip, std::max(0, hardSpent));
    Advance(seconds);
}

void GameTimer::Tick(int deltaTime, GameMode currentGameMode, bool isPauseResume)
{
    if (!IsCompleted() && Runs(currentGameMode, isPauseResume))
        Advance(deltaTime);
}

int GameTimer::RemainingAt(const TimerSaveData& save, UtcTime now)
{
    const double passed = std::chrono::duration<double>(now - save.StartTime.utc).count();
    return std::max(0, FloorToInt(save.Duration - passed - save.Skipped));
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
    return false;
}

void GameTimer::Advance(int seconds)
{
    if (_save.Mode == TimerMode::ServerTime)
        _save.RemainingTime = RemainingAt(_save, _currentTime());
    else
        _save.RemainingTime = std::max(0, SaturateToInt(int64_t{_save.RemainingTime} - seconds));

    const auto self = weak_from_this().lock(); // who hears of the end may let go of the timer
    if (IsCompleted())
        _onCompleted.Emit();
    _onUpdated.Emit();
}

} // namespace Game
