#pragma once

#include "Engine/Core/Task.h"
#include "Game/Story/Tutorial/TutorialSkipReason.h"

namespace Game {

/// Carries out one step of a tutorial. A new one is made for each call, and ends when that call has: with it ends what
/// it has subscribed to or owns, however the step went.
class ITutorialStepProcessor : public BaseDisposable {
public:
    /// The early work of an `IHookStep`. Throws for any other step.
    virtual Task<> HookAsync(CancellationToken token);

    /// Plays the step. The line holds the blocker `Tutorial` under its id from the start of the segment: a step that
    /// lets the player act releases it. The token is cancelled when the segment ends.
    virtual Task<> ProcessAsync(CancellationToken token) = 0;

    /// Brings about at once what playing the step would have left behind. The step's quest is the skipper's business.
    virtual void Skip(TutorialSkipReason) {}

    /// For a step that was completed long ago: writes into the saves what it has built, released or switched on, where
    /// they lack that. Never goods. It comes before the prison is built, so there are no entities yet.
    virtual void Restore() {}
};

} // namespace Game
