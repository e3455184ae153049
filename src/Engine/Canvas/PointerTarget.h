#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

struct PointerEvent {
    /// In pixels, from the lower left of the screen.
    Vector2 position;
    /// Since the event before.
    Vector2 delta;
};

/// The base of the components that are pressed. A press goes from the graphic that caught it up the tree, to the first
/// object that has any of them, and there to all.
class PointerTarget : public CanvasElement {
private:
    friend class PointerRouter;

    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerMove(const PointerEvent&) {}

    /// While it is pressed, the finger has left it or come back. One that slides too far for a tap leaves it for good.
    virtual void PointerCross(const PointerEvent&, bool /*inside*/) {}

    /// Follows every `PointerDown`, if it still runs then: when the finger is lifted, or begins to scroll.
    virtual void PointerUp(const PointerEvent&) {}

    /// After `PointerUp`, if the finger was lifted inside.
    virtual void PointerClick(const PointerEvent&) {}

    BOOST_DESCRIBE_CLASS(PointerTarget, (CanvasElement), (), (), ())
};

} // namespace Engine
