/*
 * Turns a time into a state and a position within it, keeping nothing between calls, so times may
 * be asked for in any order.
 */
#include "Game/Services/Effects/AnimationStateMachines.h"

#include "Engine/Core/Math.h"

namespace Game {

namespace {

float Looping(float time, float length)
{
    // Five seconds into a clip of two give 0.5. A clip without length stays at its start instead
    // of dividing by zero.
    return length > 0 ? glm::fract(time / length) : 0;
}

float Once(float time, float length)
{
    return length > 0 ? Clamp01(time / length) : 1;
}

} // namespace

AnimationSample IdleAnimationStateMachine::Evaluate(float time) const
{
    return {"Idle", Looping(time, _length)};
}

AnimationSample TransitionAnimationStateMachine::Evaluate(float time) const
{
    return {"Transition", Once(time, _length)};
}

AnimationSample CraftAnimationStateMachine::Evaluate(float time) const
{
    time = glm::clamp(time, 0.f, _craftTime);
    // For a craft of 10 with lengths 2, 3 and 1, the end begins at 9: time 7 is 0.67 of a cycle,
    // and 9.5 is half of "WorkEnd".
    const float endBegins = _craftTime - _endLength;
    if (time < _startLength)
        return {"WorkStart", Once(time, _startLength)};
    if (time < endBegins)
        return {"WorkCycle", Looping(time - _startLength, _cycleLength)};
    return {"WorkEnd", Once(time - endBegins, _endLength)};
}

} // namespace Game
