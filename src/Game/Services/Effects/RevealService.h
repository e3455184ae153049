#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

/// What the player has just built, opened or unlocked is his to see. Until it has sprung up, the camera does not leave
/// for another place, and no card opens by itself: whoever moves either of them waits here first.
class RevealService final : public BaseDisposable, public ILevelStarter {
public:
    /// In seconds. He may not be able to steer meanwhile, so what comes in one go is never waited for any longer.
    static constexpr double Longest = 3;

    /// Something appears from now on, for so many seconds.
    void Begin(double seconds);

    /// For what came without the player's doing, as in a skip.
    void End() { _endsAt = 0; }
    /// What stands from the beginning is nothing new.
    void StartLevel() override { End(); }

    bool IsShowing() const;

    /// Done at once if there is nothing to see.
    Task<> UntilSeen(CancellationToken token) const;

private:
    double _beganAt = 0;
    double _endsAt = 0;
};

} // namespace Game
