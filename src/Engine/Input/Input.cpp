#include "Engine/Input/Input.h"

#include "Engine/Core/FrameLoop.h"

namespace Engine {

Input::Input()
{
    FrameLoop::At(FramePoint::Input).Subscribe(*this, [this] { HandOut(); });

    // Nobody tells a program in the background that the finger has gone, and the warden would walk on for ever.
    FrameLoop::OnPause().Subscribe(*this, [this](bool) { LiftFinger(); });
}

void Input::Push(InputEvent event)
{
    _queue.push_back(std::move(event));
}

void Input::HandOut()
{
    _handingOut.swap(_queue);
    for (const InputEvent& event : _handingOut)
        std::visit([this](const auto& kind) { Handle(kind); }, event);
    _handingOut.clear();
}

void Input::Handle(const Touch& touch)
{
    if (touch.phase == TouchPhase::Down)
        LiftFinger();
    else if (!_touching)
        return;
    _touching = touch.phase != TouchPhase::Up;
    _position = touch.position;
    _onTouch.Emit(touch);
}

void Input::LiftFinger()
{
    Handle(Touch{TouchPhase::Up, _position});
}

} // namespace Engine
