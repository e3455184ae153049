#pragma once

#include "Engine/Canvas/PointerTarget.h"
#include "Engine/Core/Subject.h"

namespace Engine {

/// Tells of the presses on its object: on its graphic, or on one below it.
class PointerEvents final : public PointerTarget {
public:
    const Subject<PointerEvent>& OnDown() const { return _onDown; }

    /// Every move while it is pressed, also outside of it.
    const Subject<PointerEvent>& OnDrag() const { return _onDrag; }

    /// The finger has slid off it.
    const Subject<PointerEvent>& OnExit() const { return _onExit; }

    /// The finger was lifted, anywhere, or has begun to scroll a list.
    const Subject<PointerEvent>& OnUp() const { return _onUp; }

private:
    void PointerDown(const PointerEvent& event) override { _onDown.Emit(event); }
    void PointerMove(const PointerEvent& event) override { _onDrag.Emit(event); }
    void PointerUp(const PointerEvent& event) override { _onUp.Emit(event); }
    void PointerCross(const PointerEvent& event, bool inside) override
    {
        if (!inside)
            _onExit.Emit(event);
    }

    Subject<PointerEvent> _onDown{*this};
    Subject<PointerEvent> _onDrag{*this};
    Subject<PointerEvent> _onExit{*this};
    Subject<PointerEvent> _onUp{*this};

    BOOST_DESCRIBE_CLASS(PointerEvents, (PointerTarget), (), (), ())
};

} // namespace Engine
