#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

/// Keeps touches from its object, and from all below it, that were not meant for it.
class TouchFilter final : public CanvasElement {
public:
    /// The nearest at or above the object that passes slides on. Null if there is none.
    static TouchFilter* PassingSlidesOrNull(const SceneObject& object);
    /// Whether one at or above the object swallows touches now.
    static bool SwallowsTouches(const SceneObject& object);

    /// For what appears unasked. A touch that begins within that time is lost, however long it lasts.
    void SwallowTouches(float seconds);

    /// While it is open, touches go through to what lies beneath.
    void SetOpen(bool isOpen) { _isOpen = isOpen; }

private:
    void Affect(CanvasState& state) const override { state.catchesTouches &= !_isOpen; }

    /// Buttons answer taps only: a finger that slides was meant for what lies beneath, and presses that.
    bool _passesSlides = false;

    double _swallowsUntil = 0;
    bool _isOpen = false;

    BOOST_DESCRIBE_CLASS(TouchFilter, (CanvasElement), (), (), (_passesSlides))
};

} // namespace Engine
