/*
 * Plays a scene by moving one time forward and deriving the look of its objects from it. While
 * `_playing` is set, `Step` runs at the animation point of the frame, sets the time, evaluates,
 * and then calls the cues that it passed. `Evaluate` alone makes no calls, so it can show a moment
 * after any jump.
 */
#include "Engine/Animation/Timeline.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Render/ModelView.h"

#include <stdexcept>

namespace Engine {

void Timeline::AfterRead()
{
    // `Duration` takes the last cue as the latest, and `Evaluate` lets later spans cover earlier
    // ones. Both need this order.
    if (!std::ranges::is_sorted(_animations, {}, &Animation::From) || !std::ranges::is_sorted(_cues, {}, &Cue::At))
        throw std::runtime_error("The animations and the cues of a timeline must stand in the order of their times");
}

void Timeline::Play()
{
    if (IsPlaying())
        return;
    if (_time >= Duration())
        _time = 0;
    _playing = Make<BaseDisposable>();
    FrameLoop::At(FramePoint::Animation).Subscribe(*_playing, [this] { Step(); });
}

void Timeline::Stop()
{
    _playing.Reset();
    _time = 0;
}

void Timeline::SetTime(float seconds)
{
    _time = std::clamp(seconds, 0.f, Duration());
}

float Timeline::Duration() const
{
    // Never negative, as `SetTime` clamps between 0 and this.
    float duration = std::max(0.f, _duration);
    for (const Move& move : _moves)
        if (!move.Keys.empty())
            duration = std::max(duration, move.Keys.back().At);
    // A span without an end counts only up to its start.
    for (const Activation& activation : _activations)
        duration = std::max(duration, activation.To.value_or(activation.From));
    for (const Animation& animation : _animations)
        duration = std::max(duration, animation.To);
    return _cues.empty() ? duration : std::max(duration, _cues.back().At);
}

void Timeline::Step()
{
    // A step of no length at time 0 would call the cues at 0 over again.
    if (!IsRunning() || Clock::Delta() == 0)
        return;
    // Cues count after `from` and up to `to`: a step from 1.9 to 2.1 calls one at 2, and the next
    // step does not. Only a step from 0 includes its own start.
    const float from = _time;
    SetTime(from + Clock::Delta());
    const float to = _time;
    // Ended before the cues are called, so that a cue can call `Play` again, which does nothing
    // while playing.
    if (to >= Duration())
        _playing.Reset();
    Evaluate();

    // A cue may stop the timeline, send it elsewhere, or destroy it.
    for (const Cue& cue : _cues)
        if ((cue.At > from || from == 0) && cue.At <= to && _time == to && !Disposed())
            cue.Call();
}

void Timeline::Evaluate()
{
    // Each entry asks about the spans of its target together. Otherwise a later span that is not
    // on would switch off an object that an earlier one keeps active.
    for (const Activation& activation : _activations)
        if (activation.Target)
            activation.Target->SetActive(IsActiveNow(*activation.Target));

    for (const Move& move : _moves)
        if (move.Target)
            ShowTrack(move.track, _time, *move.Target);

    // Later spans cover earlier ones. Before its first span, an animator shows that one's start.
    for (const Animation& animation : _animations) {
        // Compares addresses, to tell whether this very span is the first of its animator.
        const bool isFirst = &*std::ranges::find(_animations, animation.Target, &Animation::Target) == &animation;
        if (animation.Target && (isFirst || animation.From <= _time))
            Show(animation);
    }
}

bool Timeline::IsActiveNow(const SceneObject& target) const
{
    // The end is exclusive: a span from 0.5 to 2 is on at 0.5 and off at 2.
    return std::ranges::any_of(_activations, [&](const Activation& span) {
        return span.Target == &target && _time >= span.From && (!span.To || _time < *span.To);
    });
}

void Timeline::Show(const Animation& animation) const
{
    const float progress = Eased(animation.Ease, InverseLerp(animation.From, animation.To, _time));
    // Halfway through a span from 2 to 4 at speed 1, this is 1 second into the state, which is 0.5
    // of a state that lasts 2.
    const float seconds = progress * (animation.To - animation.From) * animation.Speed;
    Animator& animator = *animation.Target;
    animator.SetEnabled(false);
    animator.Play(animation.State, seconds / animator.StateLength(animation.State));
    animator.Advance(0);
}

} // namespace Engine
