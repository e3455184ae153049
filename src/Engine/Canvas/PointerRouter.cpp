/*
 * Turns touches and wheel turns into calls on pointer targets and scroll areas. A press takes the
 * topmost graphic, climbs to the nearest object with a running target, and remembers both. Moves
 * may then hand the gesture to a scroll area, or through a filter to what lies beneath; either way
 * the first target gets its PointerUp before the new one takes over. A click is left only if
 * neither happened and the finger lifts over the same object.
 */
#include "Engine/Canvas/PointerRouter.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/Layout.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/TouchFilter.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

// In canvas units. A finger that means to tap slips a little too.
constexpr float DragThreshold = 20;
constexpr float FarthestTap = 60;

SceneObject* PressableOrNull(SceneObject* object)
{
    // Climbs past objects without targets too, since none_of holds for an empty range.
    while (object && std::ranges::none_of(object->GetComponents<PointerTarget>(), &Component::IsRunning))
        object = object->Parent();
    return object;
}

template <class Tell>
void TellTargets(const Ref<SceneObject>& object, Tell tell)
{
    if (object)
        for (PointerTarget* target : object->GetComponents<PointerTarget>())
            if (target->IsRunning())
                tell(*target);
}

} // namespace

PointerRouter::PointerRouter(CanvasSystem& canvases) : _canvases(canvases)
{
    Input::Current().OnTouch().Subscribe(*this, [this](const Touch& touch) { Handle(touch); });
    Input::Current().OnWheel().Subscribe(*this, [this](const WheelTurn& turn) { Turn(turn); });
}

void PointerRouter::Handle(const Touch& touch)
{
    // The delta of a Down would reach back to where the last finger was lifted, so Down gets the
    // position alone.
    const PointerEvent event{touch.position, touch.position - std::exchange(_lastAt, touch.position)};
    if (touch.phase == TouchPhase::Down)
        _downAt = touch.position;
    const float way = glm::distance(touch.position, _downAt);
    // Stays set until the next Down, where the way is 0. With a scale factor of 2 a tap may stray
    // 120 pixels.
    _slid = way > FarthestTap * Canvas::ScaleFactor() || (_slid && touch.phase != TouchPhase::Down);
    switch (touch.phase) {
    case TouchPhase::Down: return Down({touch.position});
    case TouchPhase::Move: return Move(event);
    case TouchPhase::Up: return Up(event);
    }
}

void PointerRouter::Down(const PointerEvent& event)
{
    _caught = CaughtOrNull(event.position);
    if (_caught && TouchFilter::SwallowsTouches(*_caught))
        _caught = nullptr;
    _inside = true;

    // A touch on a list that glides fast only stops it. Both axes are halted, and |= keeps the
    // first answer if the same area is found twice and already rests the second time.
    bool stopsList = false;
    for (const int axis : {0, 1})
        if (ScrollArea* area = ScrollAreaOrNull(_caught.Get(), axis))
            stopsList |= area->Halt();

    _pressed = stopsList ? nullptr : PressableOrNull(_caught.Get());
    TellTargets(_pressed, [&](PointerTarget& target) { target.PointerDown(event); });
}

void PointerRouter::Move(const PointerEvent& event)
{
    if (!_scrolled)
        BeginScrollIfDragged(event);
    if (_scrolled)
        _scrolled->Drag(event.position);
    else if (_slid)
        PassOnSlide(event);
    if (!_pressed)
        return;

    // The exchange keeps the new state and yields the old, so targets hear of a crossing once and
    // not with every move.
    if (const bool inside = CouldTapAt(event.position); std::exchange(_inside, inside) != inside)
        TellTargets(_pressed, [&](PointerTarget& target) { target.PointerCross(event, inside); });
    TellTargets(_pressed, [&](PointerTarget& target) { target.PointerMove(event); });
}

void PointerRouter::BeginScrollIfDragged(const PointerEvent& event)
{
    const Vector2 way = glm::abs(event.position - _downAt);
    const int axis = way.x > way.y ? 0 : 1;
    if (way[axis] < DragThreshold * Canvas::ScaleFactor())
        return;
    _scrolled = ScrollAreaOrNull(_caught.Get(), axis);
    if (!_scrolled)
        return;
    // Starts from the first touch point, so the way spent on recognising the drag still moves the
    // content.
    _scrolled->BeginDrag(_downAt);
    TellTargets(std::exchange(_pressed, nullptr), [&](PointerTarget& target) { target.PointerUp(event); });
}

void PointerRouter::PassOnSlide(const PointerEvent& event)
{
    const Ref<TouchFilter> filter = _caught ? TouchFilter::PassingSlidesOrNull(*_caught) : nullptr;
    if (!filter)
        return;
    TellTargets(std::exchange(_pressed, nullptr), [&](PointerTarget& target) { target.PointerUp(event); });
    // While the filter is open, Down searches again from the first touch point. Handlers may
    // destroy the filter, hence the repeated tests. As _slid still holds, the new target is told
    // at once that the finger has left it, and can't be clicked.
    if (filter)
        filter->SetOpen(true);
    Down({_downAt});
    if (filter)
        filter->SetOpen(false);
}

void PointerRouter::Up(const PointerEvent& event)
{
    if (const Ref<ScrollArea> scrolled = std::exchange(_scrolled, nullptr))
        scrolled->EndDrag();

    // Decided before _pressed is cleared and handlers change the scene. Without the null test, a
    // touch on nothing pressable would compare null with null and pass.
    const bool clicks = _pressed && CouldTapAt(event.position);
    const Ref<SceneObject> pressed = std::exchange(_pressed, nullptr);
    TellTargets(pressed, [&](PointerTarget& target) { target.PointerUp(event); });
    if (!clicks)
        return;

    _answersTap = true;
    const ScopeExit answered([] { _answersTap = false; });
    TellTargets(pressed, [&](PointerTarget& target) { target.PointerClick(event); });
}

void PointerRouter::Turn(const WheelTurn& turn)
{
    const SceneObject* caught = CaughtOrNull(turn.position);
    for (const int axis : {1, 0})
        if (ScrollArea* area = ScrollAreaOrNull(caught, axis))
            return area->Turn(turn.notches);
}

SceneObject* PointerRouter::CaughtOrNull(Vector2 pixel) const
{
    const Graphic* graphic = _canvases.HitOrNull(pixel);
    return graphic ? &graphic->Object() : nullptr;
}

bool PointerRouter::CouldTapAt(Vector2 pixel) const
{
    // Compares the objects with the targets, not the graphics, so a finger may wander between the
    // graphics of one button.
    return !_slid && _pressed == PressableOrNull(CaughtOrNull(pixel));
}

ScrollArea* PointerRouter::ScrollAreaOrNull(const SceneObject* object, int axis)
{
    for (; object; object = object->Parent())
        if (auto* area = EnabledOrNull<ScrollArea>(*object); area && area->Scrolls(axis))
            return area;
    return nullptr;
}

} // namespace Engine
