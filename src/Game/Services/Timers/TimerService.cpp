/*
 * Owns the timers by id, ticks them once a second and saves them after each update. `_timers` is
 * what counts while the game runs; `Mirror` rebuilds the saved list from it. Time spent in the
 * background is added as one large tick on return. Offline timers are measured by the device's
 * clock when they are loaded, so their start times are moved along whenever that clock is set.
 */
#include "Game/Services/Timers/TimerService.h"

#include "Engine/Core/Timers.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

namespace Game {

TimerService::TimerService(CustomPrefs& prefs, ICurrentGameMode& gameMode, ServerTimeService& serverTime)
    : _gameMode(gameMode),
      _serverTime(serverTime),
      _save(prefs, PrefsKeys::TIMERS, [this](auto& saves) { Mirror(saves); })
{
    // `Add` doesn't save, so the list isn't rebuilt while it is being read.
    for (const TimerSaveData& save : _save.Read()) {
        const auto timer = Add(save);
        // Other modes don't count the time between runs here; server time is caught up at its next
        // tick. A timer that ran out meanwhile is completed without an event.
        if (save.Mode == TimerMode::Offline) {
            timer->CatchUp();
            timer->CorrectStart();
        }
    }
    Every(*this, 1, [this] { TickAll(1, false); });
    FrameLoop::OnPause().Subscribe(*this, [this](bool paused) { OnPause(paused); });
}

std::shared_ptr<GameTimer> TimerService::CreateTimer(const std::string& id, int duration, TimerMode mode)
{
    // A timer with the same id is replaced, and is no longer ticked or saved.
    auto timer = Add(
        {.ID = id, .Duration = duration, .RemainingTime = duration, .StartTime = {GetCurrentTime(mode)}, .Mode = mode});
    SaveTimers();
    return timer;
}

std::shared_ptr<GameTimer> TimerService::GetActiveTimerOrNull(const std::string& id)
{
    const auto found = _timers.find(id);
    if (found == _timers.end())
        return nullptr;
    if (!found->second->IsCompleted())
        return found->second;
    // Asking for a completed timer removes it, from the save too; `GetCreatedTimer` would still
    // return it.
    RemoveTimer(id);
    return nullptr;
}

std::shared_ptr<GameTimer> TimerService::GetCreatedTimer(const std::string& id) const
{
    const auto found = _timers.find(id);
    if (found == _timers.end())
        throw std::out_of_range("There is no timer '" + id + "'.");
    return found->second;
}

void TimerService::RemoveTimer(const std::string& id)
{
    _timers.erase(id);
    SaveTimers();
}

void TimerService::Mirror(std::vector<TimerSaveData>& saves) const
{
    saves.clear();
    for (const auto& [id, timer] : _timers)
        saves.push_back(timer->GetSave());
}

UtcTime TimerService::GetCurrentTime(TimerMode mode) const
{
    return mode == TimerMode::ServerTime ? _serverTime.DateTime() : Clock::UtcNow();
}

std::shared_ptr<GameTimer> TimerService::Add(TimerSaveData save)
{
    // Taken out first, as `save` is moved from in the same call that needs the mode.
    const TimerMode mode = save.Mode;
    auto timer = std::make_shared<GameTimer>(std::move(save), [this, mode] { return GetCurrentTime(mode); });
    timer->OnUpdated().Subscribe(*this, [this] { SaveTimers(); });
    _timers[timer->GetSave().ID] = timer;
    return timer;
}

void TimerService::OnPause(bool paused)
{
    if (paused) {
        _pauseTime = Clock::UtcNow();
    } else if (const auto since = std::exchange(_pauseTime, std::nullopt)) {
        const auto away = std::chrono::duration_cast<std::chrono::seconds>(Clock::UtcNow() - *since);
        // Below zero if the clock was set back meanwhile, which counts as no time away.
        TickAll(std::max(0, SaturateToInt(away.count())), true);
    }
}

void TimerService::FollowDeviceClock()
{
    using namespace std::chrono_literals;
    const UtcTime runStart = DeviceTimeAtRunStart();
    // If the clock is set an hour ahead, the run seems to have started an hour later, and the
    // offline timers' starts move by that hour, so what is left stays the same. Shifts under a
    // second are ignored, but become the new base.
    const UtcTime::duration moved = runStart - std::exchange(_runStart, runStart);
    if (std::chrono::abs(moved) < 1s)
        return;
    for (const auto& [id, timer] : _timers)
        if (timer->Mode() == TimerMode::Offline)
            timer->MoveStart(moved);
}

UtcTime TimerService::DeviceTimeAtRunStart()
{
    // The wall clock less the time the game has run. It stays the same until somebody sets the
    // clock.
    return Clock::UtcNow() - std::chrono::round<UtcTime::duration>(std::chrono::duration<double>(Clock::RealTime()));
}

void TimerService::TickAll(int deltaTime, bool isPauseResume)
{
    // Before the ticks, since their listeners save the timers together with their start times.
    FollowDeviceClock();
    const GameMode gameMode = _gameMode.CurrentGameMode();

    // Listeners create and remove timers.
    std::vector<std::shared_ptr<GameTimer>> timers;
    // The copies also keep a timer alive that is removed during the round; it still gets this
    // tick, and a new one waits for the next.
    for (const auto& [id, timer] : _timers)
        timers.push_back(timer);

    for (const auto& timer : timers) {
        timer->Tick(deltaTime, gameMode, isPauseResume);
        // Before the first synchronisation the server's time isn't known, and a start shouldn't be
        // moved to fit it.
        if (timer->Mode() == TimerMode::ServerTime && _serverTime.Synchronizations().Value() > 0)
            timer->CorrectStart();
    }
}

} // namespace Game
