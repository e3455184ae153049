/*
 * Plays tweens at their places within a longer tween. `Insert` keeps the entries sorted by start
 * and `Measure` derives the length from them. `Show` then hands each tween its own time, forward
 * from the first entry or backward from the last, and both directions rely on that order.
 */
#include "Engine/Animation/SequenceNode.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {

void SequenceNode::Append(TweenNode& tween)
{
    // The new tween starts where the sequence ends so far, and `Join` uses the same start again.
    // After tweens of 2 and 1 seconds are appended, a joined one starts at 2, beside the second.
    _lastAppendedAt = _loopSeconds;
    Insert(_lastAppendedAt, tween);
}

void SequenceNode::Insert(double at, TweenNode& tween)
{
    if (tween.IsNested())
        throw std::logic_error("A tween is put into a sequence, but it is in one already");
    if (tween.IsEndless())
        throw std::logic_error("An endless tween is put into a sequence. Start it from a callback instead.");
    // Goes up through the parents, so a ring is found at any depth. Once closed, a ring would keep
    // this walk from ending.
    for (const TweenNode* outer = this; outer; outer = outer->_parent)
        if (outer == &tween)
            throw std::logic_error("A sequence is put into itself");

    at = std::max(0.0, at);
    tween._parent = this;
    // The upper bound puts a tween behind those with the same start. Its end is provisional until
    // `Measure`.
    _entries.insert(std::ranges::upper_bound(_entries, at, {}, &Entry::start), {at, at, tween});
    Measure();
}

void SequenceNode::Measure()
{
    _loopSeconds = 0;
    for (Entry& entry : _entries) {
        // An entry whose tween is gone keeps its last end, so the sequence does not shrink.
        if (entry.tween)
            entry.end = entry.start + entry.tween->DurationWithDelay();
        _loopSeconds = std::max(_loopSeconds, entry.end);
    }
    TellLengthChanged();
}

void SequenceNode::Show(double seconds, Callbacks callbacks)
{
    if ((_curve || _ease != Ease::Linear) && seconds > 0 && seconds < _loopSeconds)
        seconds = ProgressAt(seconds) * _loopSeconds;
    // At its end all has ended, however the sums of the times were rounded.
    if (seconds >= _loopSeconds)
        seconds += 1e-9;

    // `_shown` is replaced before playing, since both ways read it. It begins at -1, so a first
    // show at 0 goes forward.
    if (seconds < std::exchange(_shown, seconds))
        PlayBack();
    else
        PlayForward(callbacks);
}

void SequenceNode::PlayForward(Callbacks callbacks)
{
    const unsigned move = _moves;
    size_t next = 0;
    while (next < _entries.size() && _entries[next].start <= _shown && !WasOvertaken(move)) {
        const size_t count = _entries.size();
        // Not to be used after `GoTo`: a callback that inserts may move the entries in memory.
        const Entry& entry = _entries[next++];
        if (TweenNode* tween = entry.tween.Get(); tween && tween->IsPlaying())
            tween->GoTo(_shown - entry.start, callbacks);
        // A callback has added something, perhaps further up.
        if (_entries.size() != count)
            next = 0;
    }
}

// The latest first, so that of several tweens on one value the earliest has the last word.
void SequenceNode::PlayBack()
{
    const unsigned move = _moves;
    for (size_t i = _entries.size(); i-- > 0 && !WasOvertaken(move);) {
        const Entry& entry = _entries[i];
        // A tween that ended by `_shown` can stay at its end. One that starts later gets a
        // negative time: back at 1, a start of 2 gives -1.
        if (TweenNode* tween = entry.tween.Get(); tween && entry.end > _shown)
            tween->GoTo(_shown - entry.start, Callbacks::Skip);
    }
}

void SequenceNode::OnDispose()
{
    for (const Entry& entry : _entries)
        if (entry.tween)
            entry.tween->Dispose();
    TweenNode::OnDispose();
}

} // namespace Engine
