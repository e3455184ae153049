/*
 * Turns calls on a handle into writes to the fields of its node or calls of the node's methods,
 * and hands back a handle so that calls chain. The node reference is tested first, so a handle
 * without a node does nothing. Settings that change how long a tween lasts also tell the sequence
 * around it. Value tweens and sequences reach their special nodes by a cast, and an awaiting
 * coroutine is linked into a list that the node keeps.
 */
#include "Engine/Animation/Tween.h"

#include "Engine/Animation/SequenceNode.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Animation/ValueNode.h"
#include "Engine/Records/Curve.h"

#include <stdexcept>

namespace Engine {
namespace {

// The cast is unchecked: a handle must have the type that fits its node, so `ValueTween<T>` may
// only hold a `ValueNode<T>` with the same `T`.
template <class Node>
Node& As(const Ref<TweenNode>& node)
{
    return static_cast<Node&>(*node);
}

} // namespace

Tween::Tween(TweenNode& node) : _node(node) {}

Tween Tween::SetEase(Ease ease) const
{
    if (_node) {
        _node->_ease = ease == Ease::Unset ? _node->_defaultEase : ease;
        // `ProgressAt` prefers the curve whenever there is one, so a curve left here would hide
        // the new ease.
        _node->_curve = nullptr;
    }
    return *this;
}

Tween Tween::SetEase(const Curve& curve) const
{
    // The lambda holds its own copy of the curve, so the caller's may go before the tween does.
    if (_node)
        _node->_curve = [curve](float t) { return curve.Evaluate(t); };
    return *this;
}

Tween Tween::SetEase(Ease ease, const Curve& curve) const
{
    return ease == Ease::AnimationCurve ? SetEase(curve) : SetEase(ease);
}

Tween Tween::SetDelay(float seconds) const
{
    if (_node) {
        _node->_delay = std::max(0.f, seconds);
        // The delay counts in `DurationWithDelay`, so a sequence around this tween has to measure
        // itself again.
        _node->TellLengthChanged();
    }
    return *this;
}

Tween Tween::SetLoops(int count, LoopType type) const
{
    if (_node) {
        // An endless child would give its sequence an infinite length, and whatever is appended
        // behind it no place.
        if (count < 0 && _node->IsNested())
            throw std::logic_error("A tween in a sequence can't be made endless");
        // All negative counts become `Endless`, and 0 becomes 1: a tween plays at least once.
        _node->_loops = count < 0 ? Endless : std::max(1, count);
        _node->_loopType = type;
        _node->TellLengthChanged();
    }
    return *this;
}

Tween Tween::UseUnscaledTime() const
{
    if (_node)
        _node->_unscaled = true;
    return *this;
}

Tween Tween::KeepForRestart() const
{
    if (_node)
        _node->_kept = true;
    return *this;
}

Tween Tween::EndWith(BaseDisposable& other) const
{
    if (_node)
        _node->EndWith(other);
    return *this;
}

Tween Tween::OnComplete(BaseDisposable& listener, std::function<void()> callback) const
{
    if (_node)
        _node->_onComplete.Subscribe(listener, std::move(callback));
    return *this;
}

bool Tween::IsPlaying() const
{
    return _node && _node->IsPlaying();
}

void Tween::Kill() const
{
    if (_node)
        _node->Dispose();
}

void Tween::Complete(Callbacks callbacks) const
{
    if (_node)
        _node->Complete(callbacks);
}

void Tween::Restart() const
{
    if (_node)
        _node->Restart();
}

float Tween::Duration() const
{
    return _node ? static_cast<float>(_node->Duration()) : 0;
}

float Tween::Elapsed() const
{
    return _node ? static_cast<float>(_node->Elapsed()) : 0;
}

void Tween::SetElapsed(float seconds) const
{
    if (_node)
        _node->SetElapsed(seconds);
}

Tween::Awaiter Tween::operator co_await() const
{
    return Awaiter(*this);
}

Link* Tween::Awaiter::Begin()
{
    // This list is emptied by `Finish` after a completion, or by `OnDispose` after a kill. A tween
    // that is already over gives none.
    return _tween.IsPlaying() ? &_tween._node->_waiting : nullptr;
}

void Tween::Awaiter::await_resume() const
{
    try {
        Wait::await_resume();
    } catch (const Cancelled&) {
        _tween.Kill();
        // Passed on, so that the coroutine ends as cancelled instead of running on behind its
        // `co_await`.
        throw;
    }
}

template <class T>
ValueTween<T> ValueTween<T>::From(const T& start) const
{
    if (_node)
        As<ValueNode<T>>(_node).SetStart(start);
    return *this;
}

template <class T>
ValueTween<T> ValueTween<T>::SetValueNow(const T& value) const
{
    if (_node)
        As<ValueNode<T>>(_node).Write(value);
    return *this;
}

template <class T>
ValueTween<T> ValueTween<T>::FromEndValue() const
{
    if (_node)
        As<ValueNode<T>>(_node).Reverse();
    return *this;
}

template <class T>
ValueTween<T> ValueTween<T>::Relative() const
{
    if (_node)
        As<ValueNode<T>>(_node).SetRelative();
    return *this;
}

// The members are defined in this source file, so another `T` needs its own line here to link.
template class ValueTween<float>;
template class ValueTween<Vector2>;
template class ValueTween<Vector3>;
template class ValueTween<Vector4>;
template class ValueTween<Quaternion>;
template class ValueTween<Color>;

Sequence::Sequence(BaseDisposable& owner) : Tween(TweenNode::Start(owner, Make<SequenceNode>())) {}

Sequence Sequence::Append(const Tween& tween) const
{
    if (_node && tween._node)
        As<SequenceNode>(_node).Append(*tween._node);
    return *this;
}

Sequence Sequence::Join(const Tween& tween) const
{
    if (_node && tween._node)
        As<SequenceNode>(_node).Join(*tween._node);
    return *this;
}

Sequence Sequence::Insert(float at, const Tween& tween) const
{
    if (_node && tween._node)
        As<SequenceNode>(_node).Insert(at, *tween._node);
    return *this;
}

Sequence Sequence::AppendInterval(float seconds) const
{
    // The sequence's node owns the interval, so the interval goes when the sequence does.
    return _node ? Append(Tweens::Interval(*_node, seconds)) : *this;
}

Sequence Sequence::AppendCallback(std::function<void()> callback) const
{
    // A tween of no length whose completion is the callback. The node is also the listener, so
    // nothing is called once the sequence has ended.
    return _node ? Append(Tweens::After(*_node, 0, std::move(callback))) : *this;
}

Sequence Sequence::InsertCallback(float at, std::function<void()> callback) const
{
    return _node ? Insert(at, Tweens::After(*_node, 0, std::move(callback))) : *this;
}

} // namespace Engine
