#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

/// Moves its content behind its own rectangle, by finger or wheel. Let go, the content glides on; beyond its ends it
/// resists and springs back. Its object wants a `RectMask`, and an `Image` that catches the touches between the rows.
class ScrollArea final : public CanvasElement {
public:
    /// In a template, the child named "Content".
    RectTransform& GetContent() const { return *_content; }

    void SetScrollsVertically(bool scrolls) { _vertical = scrolls; }

    /// How far it is scrolled from the content's left and upper edge, and how far it can be.
    Vector2 Offset() const;
    Vector2 Range() const;

    /// At once, and no further than the ends.
    void ScrollTo(Vector2 offset);

    bool IsMoving() const { return _grabbed || _velocity != Vector2(0); }

private:
    friend class PointerRouter;

    bool Scrolls(int axis) const { return _content && (axis == 0 ? _horizontal : _vertical); }

    /// Whether it was gliding so fast that the touch was meant to stop it, not to press something.
    bool Halt();
    void BeginDrag(Vector2 pixel);
    void Drag(Vector2 pixel);
    void EndDrag() { _grabbed.reset(); }
    void Turn(float notches);

    void OnDisabled() override;
    void LateUpdate() override;

    /// In the directions of the offset.
    Vector2 FingerAt(Vector2 pixel) const;
    Rect ContentRect() const;
    void MoveTo(Vector2 offset);
    float Glide(int axis, float offset, float range, float seconds);

    Ref<RectTransform> _content;
    bool _horizontal = false;
    bool _vertical = true;

    /// While it is dragged: the offset less the finger's place.
    std::optional<Vector2> _grabbed;
    Vector2 _lastOffset;
    Vector2 _velocity;

    BOOST_DESCRIBE_CLASS(ScrollArea, (CanvasElement), (), (), (_content, _horizontal, _vertical))
};

} // namespace Engine
