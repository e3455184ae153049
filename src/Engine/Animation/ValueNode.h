/*
 * Drives one value from a start to an end through a getter and a setter. Begin settles both ends
 * before Show interpolates between them, since Show dereferences the start unchecked. A start set
 * beforehand keeps the getter from being called.
 */
#pragma once

#include "Engine/Animation/TweenNode.h"
#include "Engine/Core/Math.h"

#include <optional>

namespace Engine {

/// What stands behind a `ValueTween`. Private to this folder.
template <class T>
class ValueNode final : public TweenNode {
public:
    ValueNode(std::function<T()> get, std::function<void(T)> set, const T& end, float seconds)
        : TweenNode(seconds, Ease::OutQuad), _set(std::move(set)), _end(end), _get(std::move(get))
    {
    }

    void SetStart(const T& start) { _start = start; }
    void Write(const T& value) { _set(value); }
    void SetRelative() { _relative = true; }

    void Reverse()
    {
        // Settles the ends first, so that there is a start to swap and a relative end is already
        // absolute.
        Begin();
        std::swap(*_start, _end);
        _set(*_start);
    }

private:
    void Begin() override
    {
        if (!_start)
            _start = _get();
        // The flag is cleared on use, so a second Begin doesn't add the start again: from 2 by 3
        // ends at 5, not 7.
        if (std::exchange(_relative, false))
            _end = Sum(*_start, _end);
    }

    void Show(double seconds, Callbacks) override
    {
        // The end value is met exactly, for callers compare with it.
        const float progress = ProgressAt(seconds);
        _set(progress == 1 ? _end : Lerp(*_start, _end, progress));
    }

    static T Sum(const T& a, const T& b)
    {
        if constexpr (std::is_same_v<T, Color>)
            return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a};
        else if constexpr (std::is_same_v<T, Quaternion>)
            return a * b;
        else
            return a + b;
    }

    std::function<void(T)> _set;
    std::optional<T> _start;
    T _end;
    bool _relative = false;
    std::function<T()> _get;
};

} // namespace Engine
