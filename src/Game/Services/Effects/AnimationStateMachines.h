#pragma once

#include "Engine/Animation/NameHash.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// A pose: a state of an animator, and how far it has come, from 0 to 1.
struct AnimationSample {
    NameHash StateHash;
    float NormalizedTime = 0;
};

/// Tells the pose for a time in seconds, for things whose motion must follow the game's own clock. The lengths that
/// they are made with are those of the clips, as `Animator::StateLength` gives them.
class IAnimationStateMachine {
public:
    virtual ~IAnimationStateMachine() = default;
    virtual AnimationSample Evaluate(float time) const = 0;
};

/// "Idle", for ever.
class IdleAnimationStateMachine final : public IAnimationStateMachine {
public:
    explicit IdleAnimationStateMachine(float length) : _length(length) {}
    AnimationSample Evaluate(float time) const override;

private:
    float _length;
};

/// "Transition" once, and then its last pose.
class TransitionAnimationStateMachine final : public IAnimationStateMachine {
public:
    explicit TransitionAnimationStateMachine(float length) : _length(length) {}
    AnimationSample Evaluate(float time) const override;

private:
    float _length;
};

/// "WorkStart", then "WorkCycle" again and again, then "WorkEnd", which ends exactly with the craft.
class CraftAnimationStateMachine final : public IAnimationStateMachine {
public:
    CraftAnimationStateMachine(float startLength, float cycleLength, float endLength, float craftTime)
        : _startLength(startLength), _cycleLength(cycleLength), _endLength(endLength), _craftTime(craftTime)
    {
    }
    AnimationSample Evaluate(float time) const override;

private:
    float _startLength;
    float _cycleLength;
    float _endLength;
    float _craftTime;
};

} // namespace Game
