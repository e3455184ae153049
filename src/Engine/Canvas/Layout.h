#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

enum class HorizontalAlignment { Left, Center, Right };
BOOST_DESCRIBE_ENUM(HorizontalAlignment, Left, Center, Right)

enum class VerticalAlignment { Top, Middle, Bottom };
BOOST_DESCRIBE_ENUM(VerticalAlignment, Top, Middle, Bottom)

/// How much of the spare room lies to the left and above.
inline Vector2 ShareBefore(HorizontalAlignment horizontal, VerticalAlignment vertical)
{
    return Vector2(static_cast<int>(horizontal), static_cast<int>(vertical)) / 2.f;
}

/// A component whose content has a size of its own: a text, a layout group. Axis 0 is the width, axis 1 the height,
/// which may depend on the width that the object has.
class IHasPreferredSize {
public:
    virtual float PreferredSize(int axis) const = 0;

protected:
    ~IHasPreferredSize() = default;
};

/// The base of the components that size and place rectangles.
class LayoutController : public CanvasElement {
protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;

private:
    friend class Layout;

    struct Pending : Link {
        explicit Pending(LayoutController& controller) : controller(controller) {}
        LayoutController& controller;
    };

    Pending _pending{*this};

    BOOST_DESCRIBE_CLASS(LayoutController, (CanvasElement), (), (), ())
};

/// Runs the layout groups and size fitters. Changes are gathered, and worked off when somebody asks a `RectTransform`
/// for its numbers, at the latest before the frame is drawn.
class Layout {
public:
    /// Lays out the object and all below it now, even if it is inactive.
    static void Rebuild(SceneObject& object);

    /// The size that the object's content asks for: that of its layout element, else of its group or text, else the
    /// size it has.
    static Vector2 PreferredSize(const SceneObject& object);
    static float PreferredSize(const SceneObject& object, int axis);

    /// Something about the object has changed that matters to its own layout or to that of its parent.
    static void Invalidate(const SceneObject& object);
    static void FinishPending();

private:
    static void Arrange(const SceneObject& object, int axis);
};

/// The object's first `T`, if that is switched on. The object itself may be inactive.
template <class T, class Object>
T* EnabledOrNull(const Object& object)
{
    T* component = object.template GetComponentOrNull<T>();
    return component && dynamic_cast<const Component*>(component)->IsEnabled() ? component : nullptr;
}

} // namespace Engine
