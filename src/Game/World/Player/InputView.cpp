#include "Game/World/Player/InputView.h"

#include "Engine/Canvas/PointerEvents.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

namespace {

/// As a share of the screen's width. Smaller moves add up until they count.
constexpr float SmallestMove = 0.0001f;

} // namespace

void InputView::OnCreated()
{
    const auto& pointer = Object().GetComponent<PointerEvents>();
    pointer.OnDown().Subscribe(*this, [this](const PointerEvent& event) { SetPressed(true, event.position); });
    pointer.OnUp().Subscribe(*this, [this](const PointerEvent& event) { SetPressed(false, event.position); });
}

void InputView::SetPressed(bool isPressed, Vector2 point)
{
    if (std::exchange(_isPressed, isPressed) == isPressed)
        return;

    _lastPoint = Vector3(point, 0);
    using enum Touch2DEvent::TypeOfEvent;
    _inputEvent.Emit({isPressed ? TouchDown : TouchUp, _lastPoint});
}

void InputView::Update()
{
    if (!_isPressed)
        return;

    const Vector3 point(Input::Current().TouchPosition(), 0);
    const Vector3 delta = point - _lastPoint;
    if (glm::length(delta) <= SmallestMove * Screen::Size().x)
        return;

    _lastPoint = point;
    _inputEvent.Emit({Touch2DEvent::TypeOfEvent::TouchMove, point, delta});
}

} // namespace Game
