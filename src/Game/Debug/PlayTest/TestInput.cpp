/*
 * Turns the states set by a harness into events for `Input`. Mouse button 0 and touch 0 both end
 * in `MoveFinger`, which compares the request with `_finger` and pushes only real changes. Other
 * buttons and touches are just remembered for the getters.
 */
#include "Game/Debug/PlayTest/TestInput.h"

#include "Engine/Input/Input.h"

namespace Game {

void TestInput::SetMousePosition(Vector2 position)
{
    _mousePosition = position;
    if (GetMouseButton(0))
        MoveFinger(true, position);
}

void TestInput::SetMouseScrollDelta(Vector2 delta)
{
    _mouseScrollDelta = delta;
    if (delta.y != 0)
        Input::Current().Push(WheelTurn{delta.y, _mousePosition});
}

void TestInput::SetMouseButtonState(int button, ButtonState state)
{
    _mapMouseButtons[button] = state;
    if (button == 0)
        MoveFinger(GetMouseButton(0), _mousePosition);
}

void TestInput::SetTouch(int index, const TestTouch& touch)
{
    _mapTouches[index] = touch;
    if (index != 0)
        return;
    // Without the reset, a second `Began` would count as a move, or as nothing at the same
    // position.
    if (touch.phase == TestTouch::Phase::Began)
        _finger.reset(); // `Input` lifts the one before
    // This relies on the order of the enum: began, moved and stationary are down, ended and
    // canceled are up.
    MoveFinger(touch.phase < TestTouch::Phase::Ended, touch.position);
}

void TestInput::ClearTouch(int index)
{
    // After an ended touch `_finger` is already empty, so clearing it pushes no second lift.
    if (_mapTouches.erase(index) > 0 && index == 0 && _finger)
        MoveFinger(false, *_finger);
}

TestInput::ButtonState TestInput::StateOf(int button) const
{
    return _mapMouseButtons.contains(button) ? _mapMouseButtons.at(button) : ButtonState::Unknown;
}

void TestInput::MoveFinger(bool isDown, Vector2 position)
{
    // An empty `_finger` differs from every position, so the first contact passes as `Down`.
    // Repeating a position, as a stationary touch does, pushes nothing.
    if (isDown && _finger != position)
        Input::Current().Push(Touch{_finger ? TouchPhase::Move : TouchPhase::Down, position});
    else if (!isDown && _finger)
        Input::Current().Push(Touch{TouchPhase::Up, position});
    _finger = isDown ? std::optional(position) : std::nullopt;
}

} // namespace Game
