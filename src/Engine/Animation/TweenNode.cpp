/*
 * Keeps the time of one tween and turns each change of it into moments to show. Steps, completion,
 * restarts and jumps all go through `GoTo`, which stores the time and lets `Travel` begin the
 * tween, enter the right loop, show the moment and finish. Callbacks may come back into the same
 * node on the way, so every travel takes a number, and an outer one gives up when it finds a newer
 * number or a disposed node.
 */
#include "Engine/Animation/TweenNode.h"

#include "Engine/Animation/SequenceNode.h"
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Core/Clock.h"
#include "Engine/Core/Log.h"

#include <algorithm>
#include <limits>

namespace Engine {
namespace {

// Both serve as a time and as seconds within a loop. `ProgressAt` maps them to the shares 0 and 1,
// however long the loop is.
constexpr double BeforeTheStart = -1;
constexpr double BeyondTheEnd = std::numeric_limits<double>::infinity();

} // namespace

TweenNode& TweenNode::Start(BaseDisposable& owner, Owned<TweenNode> node)
{
    TweenSystem::Current()._playing.emplace_back(*node);
    // Only compared, in `BelongsTo`, and not followed.
    node->_owner = &owner;
    return owner.AddDisposable(std::move(node));
}

TweenNode::TweenNode(float loopSeconds, Ease defaultEase)
    : _loopSeconds(std::max(0.f, loopSeconds)), _ease(defaultEase), _defaultEase(defaultEase)
{
}

double TweenNode::Duration() const
{
    return IsEndless() ? BeyondTheEnd : _loopSeconds * _loops;
}

double TweenNode::Elapsed() const
{
    return std::clamp(_time - _delay, 0.0, Duration());
}

void TweenNode::Step()
{
    GoTo(_time + (_unscaled ? Clock::UnscaledDelta() : Clock::Delta()), Callbacks::Run);
}

void TweenNode::Complete(Callbacks callbacks)
{
    if (IsEndless()) {
        Dispose();
    } else if (IsPlaying() && !_completing) {
        // A callback that calls `Complete` during this jump gets no second jump out of it.
        _completing = true;
        GoTo(BeyondTheEnd, callbacks);
        _completing = false;
    }
}

void TweenNode::Restart()
{
    GoTo(BeforeTheStart, Callbacks::Skip);
    // The jump has left -1 here, which would lengthen the delay of the new run by a second.
    _time = 0;
}

void TweenNode::SetElapsed(double seconds)
{
    GoTo(_delay + std::max(0.0, seconds), Callbacks::Skip);
}

void TweenNode::Show(double, Callbacks) {}

float TweenNode::ProgressAt(double seconds) const
{
    // A loop of no length never gets to the division: from 0 seconds on its share is 1.
    float share = seconds < 0 ? 0 : 1;
    if (seconds >= 0 && seconds < _loopSeconds)
        share = static_cast<float>(seconds / _loopSeconds);
    return _curve ? _curve(share) : Eased(_ease, share);
}

void TweenNode::OnDispose()
{
    // Nobody is resumed inside a disposal. The system wakes these at its next step.
    if (TweenSystem* system = TweenSystem::CurrentOrNull())
        _waiting.MoveAllBefore(system->_waitingForKilled);
}

void TweenNode::GoTo(double time, Callbacks callbacks)
{
    // Nothing shows while the time stays within the delay. Going back into it from later does
    // show, as the start values must return.
    const bool staysInDelay = time < _delay && _time < _delay;
    _time = time;
    if (staysInDelay || (time < _delay && !_begun))
        return;
    try {
        Travel(callbacks);
    } catch (...) {
        Log::Failure("A tween");
        Dispose();
    }
}

void TweenNode::Travel(Callbacks callbacks)
{
    const unsigned move = ++_moves;
    const double seconds = _time - _delay;
    _completed = false;
    // Runs once in the node's life, so a restart plays from what was found the first time.
    if (!std::exchange(_begun, true))
        Begin();
    if (WasOvertaken(move) || (_loops != 1 && !EnterLoop(LoopAt(seconds), callbacks)))
        return;

    // With two yoyo loops of 1 s, 1.5 s lies 0.5 s into loop 1, which shows 1 - 0.5. At 2 s it
    // shows 0, the start.
    const double inLoop = seconds - static_cast<double>(_loop) * _loopSeconds;
    Show(RunsBackwards() ? _loopSeconds - inLoop : inLoop, callbacks);
    if (!WasOvertaken(move) && seconds >= Duration())
        Finish(callbacks);
}

// Each loop on the way is played to its end, so that a long frame loses no callback. False if one of them takes over.
bool TweenNode::EnterLoop(int64_t loop, Callbacks callbacks)
{
    const unsigned move = _moves;
    if (callbacks == Callbacks::Skip || loop < _loop) {
        // A silent jump or a way back skips the loops between and sets up only the one it lands
        // in, at the edge where that one begins.
        if (std::exchange(_loop, loop) != loop)
            Show(RunsBackwards() ? BeyondTheEnd : BeforeTheStart, Callbacks::Skip);
        return !WasOvertaken(move);
    }
    while (_loop < loop && !WasOvertaken(move)) {
        Show(RunsBackwards() ? BeforeTheStart : BeyondTheEnd, callbacks);
        if (WasOvertaken(move))
            break;
        ++_loop;
        // A yoyo needs no rewind, because its next loop begins where this one ended.
        if (_loopType == LoopType::Restart)
            Show(BeforeTheStart, Callbacks::Skip);
    }
    return !WasOvertaken(move);
}

int64_t TweenNode::LoopAt(double seconds) const
{
    // The end belongs to the last loop: two loops of 1 s are in loop 1 at 2 s, not in a loop 2.
    if (seconds >= Duration())
        return _loops - 1;
    return seconds > 0 && _loopSeconds > 0 ? static_cast<int64_t>(seconds / _loopSeconds) : 0;
}

void TweenNode::Finish(Callbacks callbacks)
{
    _completed = true;
    Link waiting;
    // Taken out before the disposal below, which would otherwise leave them to the system until
    // the next frame.
    _waiting.MoveAllBefore(waiting);
    if (callbacks == Callbacks::Run)
        _onComplete.Emit();

    // A callback may have restarted it, and a sequence may want it for another loop.
    if (_completed && !_kept && !IsNested())
        Dispose();
    while (!waiting.IsAlone())
        static_cast<Wait&>(waiting.Next()).Resume();
}

void TweenNode::TellLengthChanged()
{
    if (_parent)
        _parent->Measure();
}

} // namespace Engine
