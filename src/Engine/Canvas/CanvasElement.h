#pragma once

#include "Engine/Canvas/Rect.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

class Canvas;
class RectTransform;

/// What an object's graphics inherit from the groups, masks, buttons and canvases at and above it.
struct CanvasState {
    /// The canvas that says where in the order they are drawn.
    const Canvas* sortedBy = nullptr;
    Color tint;
    bool greyed = false;
    bool catchesTouches = true;

    /// Only drawn so, not moved: a point p of the world is seen at p * zoom + shift.
    float zoom = 1;
    Vector3 shift;

    bool masked = false;
    Sheet maskSheet;
    Rect mask;
};

/// The base of all components that take part in a canvas. An object without a `RectTransform` is given one that
/// fills its parent.
class CanvasElement : public Component {
public:
    RectTransform& GetRectTransform() const;

protected:
    // Whoever overrides one of these calls it too.
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;

    /// Its canvas has to be drawn anew.
    void Redraw();

    template <class T>
    void Change(T& member, const T& value)
    {
        if (member != value) {
            member = value;
            Redraw();
        }
    }

private:
    friend class Canvas;

    /// Changes how its own object and those below it look.
    virtual void Affect(CanvasState&) const {}

    void OnMoved() override { Redraw(); }

    mutable Ref<RectTransform> _rectTransform;
    /// The canvas that last listed it.
    Ref<Canvas> _canvas;

    BOOST_DESCRIBE_CLASS(CanvasElement, (Component), (), (), ())
};

} // namespace Engine
