#pragma once

#include "Engine/Canvas/PointerTarget.h"

namespace Engine {

class CanvasSystem;
class ScrollArea;
struct Touch;
struct WheelTurn;

/// Turns touches into presses, clicks and scrolling. A finger that slides is no tap, on any button, and clicks nothing.
/// Any handler may destroy anything, so it holds only `Ref`s.
class PointerRouter final : public BaseDisposable {
public:
    explicit PointerRouter(CanvasSystem& canvases);

    /// While the handlers of a click run: what they open, the player has asked for.
    static bool IsAnsweringTap() { return _answersTap; }

private:
    void Handle(const Touch& touch);
    void Down(const PointerEvent& event);
    void Move(const PointerEvent& event);
    void Up(const PointerEvent& event);
    void Turn(const WheelTurn& turn);

    SceneObject* CaughtOrNull(Vector2 pixel) const;
    bool CouldTapAt(Vector2 pixel) const;
    void BeginScrollIfDragged(const PointerEvent& event);
    void PassOnSlide(const PointerEvent& event);

    /// The nearest at or above the object that scrolls along that axis.
    static ScrollArea* ScrollAreaOrNull(const SceneObject* object, int axis);

    CanvasSystem& _canvases;
    /// The object whose graphic caught the touch, and the one with the pointer targets.
    Ref<SceneObject> _caught;
    Ref<SceneObject> _pressed;
    Ref<ScrollArea> _scrolled;
    Vector2 _downAt;
    Vector2 _lastAt;
    /// So far that it is no tap any more, even if it comes back.
    bool _slid = false;
    bool _inside = false;
    static inline bool _answersTap = false;
};

} // namespace Engine
