#include "Game/World/Player/InputService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/ResourceMap/Shared_UI/InputCanvas.h"
#include "Game/World/Player/InputView.h"
#include "Game/World/Player/JoystickView.h"

namespace Game {

using enum Touch2DEvent::TypeOfEvent;

void InputService::BuildLevel()
{
    const Ref<SceneObject> canvas = Instantiate(*this, ResourceMap::Shared_UI::InputCanvas);
    _joystick = canvas->GetComponentInChildren<JoystickView>();
    RegisterNewInputEvent(canvas->GetComponentInChildren<InputView>().InputEvent());

    // A finger that rests tells nothing when the block ends.
    EveryFrame(*this, [this] {
        if (_wasBlocked && _startPoint && !_blockers.IsBlocked(Blocker::Cinematic))
            OnInputEvent({TouchMove, _waitingAt});
    });
}

void InputService::RegisterNewInputEvent(const Subject<Touch2DEvent>& events)
{
    events.Subscribe(*this, [this](const Touch2DEvent& event) { OnInputEvent(event); });
}

void InputService::OnInputEvent(const Touch2DEvent& event)
{
    const bool isBlocked = _blockers.IsBlocked(Blocker::Cinematic);
    if (isBlocked)
        HandleBlocked(event);
    else
        Steer(event);
    _wasBlocked = isBlocked;

    if (!_joystick)
        return;
    if (_startPoint && !isBlocked)
        _joystick->Show(*_startPoint, event.TouchPoint);
    else
        _joystick->Hide();
}

void InputService::HandleBlocked(const Touch2DEvent& event)
{
    if (!_wasBlocked) {
        _startPoint.reset();
        Stop();
    }

    _waitingAt = event.TouchPoint;
    if (event.type == TouchDown)
        _startPoint = event.TouchPoint;
    else if (event.type == TouchUp)
        _startPoint.reset();
}

void InputService::Steer(const Touch2DEvent& event)
{
    if (event.type == TouchDown) {
        _startPoint = event.TouchPoint;
        _isScreenTouched.Emit(true);
    } else if (event.type == TouchUp) {
        _startPoint.reset();
        Stop();
    } else if (event.type == TouchMove && _startPoint) {
        const Vector2 drag = Vector2(event.TouchPoint) - *_startPoint;
        _direction = Normalized({-drag.x, 0, -drag.y}) / ToMeters;
        _isScreenTouched.Emit(true);
    }
}

void InputService::Stop()
{
    _direction = {};
    _isScreenTouched.Emit(false);
}

} // namespace Game
