#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/GameMode.h"
#include "Game/Data/Saved/TimerSaveData.h"

#include <memory>

namespace Game {

/// A countdown in whole seconds. `TimerService` makes, ticks and saves it.
class GameTimer : public std::enable_shared_from_this<GameTimer> {
public:
    /// `currentTime` is the clock of the timer's mode.
    GameTimer(TimerSaveData saveData, std::function<UtcTime()> currentTime);

    int RemainingTime() const { return _save.RemainingTime; }
    bool IsCompleted() const { return _save.RemainingTime == 0; }
    int Duration() const { return _save.Duration; }
    /// The part of its duration that was not skipped.
    int ReallyElapsedTime() const;
    UtcTime StartTime() const { return _save.StartTime.utc; }
    int SkipsByRewardAd() const { return _save.SkipsByRewardAd; }
    int HardSpentForSkip() const { return _save.HardSpentForSkip; }
    TimerMode Mode() const { return _save.Mode; }
    const TimerSaveData& GetSave() const { return _save; }

    /// After every tick that counted, and every skip.
    const Subject<>& OnUpdated() const { return _onUpdated; }
    /// Once, before the last `OnUpdated`. Not for a timer that was loaded as completed: ask `IsCompleted` first.
    const Subject<>& OnCompleted() const { return _onCompleted; }

    /// To skip the rest, give `RemainingTime` or more.
    void SkipTimer(int seconds, bool isRewardAd, int hardSpent);

    /// `isPauseResume`: the seconds have passed while the game was paused.
    void Tick(int deltaTime, GameMode currentGameMode, bool isPauseResume);

    /// For time that nobody ticked: its clock tells what is left. That is never more than before, for the clock may
    /// have gone back, or may have been ahead at the start.
    void CatchUp();
    /// Then the start is moved to where the clock agrees with what is left, so that it goes on counting from here.
    void CorrectStart();
    /// Its clock was set, by that much.
    void MoveStart(UtcTime::duration by) { _save.StartTime.utc += by; }

private:
    bool Runs(GameMode currentGameMode, bool isPauseResume) const;
    int64_t LeftByClock() const;
    void Advance(int seconds);

    TimerSaveData _save;
    std::function<UtcTime()> _currentTime;
    Subject<> _onUpdated;
    Subject<> _onCompleted;
};

} // namespace Game
