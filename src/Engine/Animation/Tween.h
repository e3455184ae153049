#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Wait.h"

#include <functional>

namespace Engine {

class Curve;
class TweenNode;

enum class LoopType { Restart, Yoyo };

/// Whether a jump in time runs the callbacks that it passes, and those of the completion.
enum class Callbacks { Run, Skip };

/// A handle to something that changes over time. Tweens.h has the functions that make them:
///
///     _bounce = Tweens::Scale(*_root, 1.2f, 0.4f).SetEase(Ease::InOutSine).SetLoops(Tween::Endless, LoopType::Yoyo);
///
/// A tween starts by itself, at the next `FramePoint::Tweens`, and is gone when it has completed or was killed. It is
/// killed when its owner ends. The handle may be copied, dropped or kept: on a tween that is gone, and on none, all
/// operations do nothing. Callbacks may make, complete or kill any tween, and destroy any object.
class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;
    explicit Tween(TweenNode& node);

    // Settings

    Tween SetEase(Ease ease) const;
    /// From the share of the time to the share of the way.
    Tween SetEase(const Curve& curve) const;
    /// For content: the curve if the ease is `AnimationCurve`, else the ease.
    Tween SetEase(Ease ease, const Curve& curve) const;

    /// Waits once, before the first loop. In a sequence it adds to the time at which the tween was put.
    Tween SetDelay(float seconds) const;

    /// How often it plays in all; with `Yoyo`, there and back are two. A sequence runs no callbacks on its way back.
    Tween SetLoops(int count, LoopType type = LoopType::Restart) const;

    /// Ignores the time scale. In a sequence, the outermost one's clock counts.
    Tween UseUnscaledTime() const;

    /// Stays when it has completed, until it is killed, so that it can be restarted.
    Tween KeepForRestart() const;

    /// Is also killed when this other object ends.
    Tween EndWith(BaseDisposable& other) const;

    /// As with streams, there may be many callbacks, and each is called only while its `listener` lives.
    Tween OnComplete(BaseDisposable& listener, std::function<void()> callback) const;

    // Control

    /// Neither completed nor killed. A tween in its delay is playing.
    bool IsPlaying() const;

    /// Stops it where it is, without callbacks.
    void Kill() const;

    /// Jumps to the end, inside the call. An endless tween has none, and is killed.
    void Complete(Callbacks callbacks = Callbacks::Run) const;

    /// Back to its start values, to play again, delay included.
    void Restart() const;

    /// Seconds of all its loops, without the delay.
    float Duration() const;

    /// Seconds since the delay ended, finished loops included.
    float Elapsed() const;
    /// Jumps there without callbacks, and plays on.
    void SetElapsed(float seconds) const;

    /// Waits until the tween is over, whichever way. After a completion the coroutine goes on at once, behind the
    /// callbacks. After a kill it goes on at the next `FramePoint::Tweens`, never in the middle of somebody's
    /// destruction; what was animated may be gone by then. Cancelling the coroutine kills the tween.
    class Awaiter;
    Awaiter operator co_await() const;

protected:
    friend class Sequence;

    Ref<TweenNode> _node;
};

class Tween::Awaiter final : public Wait {
public:
    explicit Awaiter(const Tween& tween) : _tween(tween) {}
    void await_resume() const;

private:
    Link* Begin() override;

    Tween _tween;
};

/// A tween that takes a value to an end value: from what the value is when the tween starts, after its delay.
/// `T` is `float`, `Vector2`, `Vector3`, `Vector4`, `Quaternion` or `Color`.
template <class T>
class ValueTween final : public Tween {
public:
    using Tween::Tween;

    /// Begins with this value. It is written when the tween starts, not before.
    ValueTween From(const T& start) const;

    /// Writes the value at once. The tween starts from it unless something else changes it before.
    ValueTween SetValueNow(const T& value) const;

    /// The other way round: the value jumps to the end value now, and returns to what it was.
    ValueTween FromEndValue() const;

    /// The end value counts from the start value.
    ValueTween Relative() const;
};

/// Tweens and callbacks on one time line, which lasts until the last of them ends. It may grow while it plays; what is
/// put into its past catches up. A tween that is put in plays by the sequence's time and dies with it. One that is
/// killed, or whose owner ends, leaves a gap.
class Sequence final : public Tween {
public:
    Sequence() = default;

    /// An empty one, which completes in the next frame unless it gets something to do.
    explicit Sequence(BaseDisposable& owner);

    /// At the end.
    Sequence Append(const Tween& tween) const;
    /// Together with what was appended last.
    Sequence Join(const Tween& tween) const;
    Sequence Insert(float at, const Tween& tween) const;

    Sequence AppendInterval(float seconds) const;

    /// A callback may rely on the sequence's owner, and on those named in `EndWith`.
    Sequence AppendCallback(std::function<void()> callback) const;
    Sequence InsertCallback(float at, std::function<void()> callback) const;
};

} // namespace Engine
