#pragma once

#include "Game/Services/Saves/SaveRecord.h"
#include "Game/Services/Timers/GameTimer.h"

#include <tsl/ordered_map.h>

namespace Game {

class ICurrentGameMode;
class ServerTimeService;

/// Named countdowns that outlast the run. They are saved with each second's tick, and after a skip. A completed timer
/// stays until its owner removes or replaces it. Keep the pointer while you use a timer: a listener may remove it.
class TimerService final : public BaseDisposable {
public:
    TimerService(CustomPrefs& prefs, ICurrentGameMode& gameMode, ServerTimeService& serverTime);

    /// Replaces a timer of that id.
    std::shared_ptr<GameTimer> CreateTimer(const std::string& id, int duration, TimerMode mode);

    /// Only one that has time left. A completed one is removed.
    std::shared_ptr<GameTimer> GetActiveTimerOrNull(const std::string& id);
    /// Completed or not. Throws if there is none.
    std::shared_ptr<GameTimer> GetCreatedTimer(const std::string& id) const;
    bool IsTimerExists(const std::string& id) const { return _timers.contains(id); }

    /// There need not be one.
    void RemoveTimer(const std::string& id);

    void SaveTimers() { _save.MarkEdited(); }

    /// By the clock that timers of this mode go by.
    UtcTime GetCurrentTime(TimerMode mode) const;

private:
    std::shared_ptr<GameTimer> Add(TimerSaveData save);
    void OnPause(bool paused);
    void TickAll(int deltaTime, bool isPauseResume);
    /// If somebody has set it since the last tick, the starts of the timers that go by it move along.
    void FollowDeviceClock();
    static UtcTime DeviceTimeAtRunStart();
    void Mirror(std::vector<TimerSaveData>& saves) const;

    ICurrentGameMode& _gameMode;
    ServerTimeService& _serverTime;
    tsl::ordered_map<std::string, std::shared_ptr<GameTimer>> _timers;
    std::optional<UtcTime> _pauseTime;
    UtcTime _runStart = DeviceTimeAtRunStart();
    SaveRecord<std::vector<TimerSaveData>> _save;
};

} // namespace Game
