#include "Game/World/Player/PlayerMover.h"

#include "Engine/Core/Timers.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/PlayerContent.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Player/InputService.h"

namespace Game {

namespace {

constexpr float FallFactor = 0.98f;
constexpr float SpeedSmoothing = 0.2f;
/// Below this he counts as standing, when it comes to turning.
constexpr float WalkingSpeed = 0.1f;
/// Who leans on a crate, and less than 30 degrees aslant, wants to smash it and not to pass along it.
constexpr float LeastShareBeforeTarget = 0.5f;

} // namespace

PlayerMover::PlayerMover(CharacterController& controller) : _controller(controller)
{
    EveryFrame(*this, [this] { Walk(); });
}

SceneObject& PlayerMover::Transform() const
{
    return _controller->Object();
}

void PlayerMover::MoveToPosition(Vector3 position)
{
    _controller->Move(WithFall(position - Transform().Position()));
    Measure();
}

void PlayerMover::Walk()
{
    _speed.Set(glm::length(_controller->Velocity()));

    const float share = Clamp01(_content->RotationSpeed * Clock::Delta());
    _moveDirection = Lerp(_moveDirection, WantedDirection(), share);
    const Vector3 step = WithFall(_moveDirection * (_content->Speed * Clock::Delta() * _speedMultiplier));
    // Nothing leads him past a desk at which he works, or past the crate that he runs at to smash it.
    if (_isAtWork || _isBeforeTarget)
        _controller->Move(step, _isBeforeTarget ? LeastShareBeforeTarget : 0);
    else
        _controller->Walk(step);
    Measure();
    Turn(share);
}

Vector3 PlayerMover::WantedDirection() const
{
    // He appears before the camera does.
    const Camera* camera = _camera->CameraOrNull();
    if (!camera)
        return {};

    // The joystick speaks for a camera that looks toward -z.
    return LookRotation(-Flat(camera->Object().Forward())) * _input->Direction();
}

Vector3 PlayerMover::WithFall(Vector3 motion) const
{
    if (!_controller->IsGrounded())
        motion.y -= _content->FallSpeed * FallFactor * Clock::Delta();

    // Never upward, and never through the ground.
    motion.y = glm::clamp(motion.y, std::min(-Transform().Position().y, 0.f), 0.f);
    return motion;
}

void PlayerMover::Measure()
{
    _currentSpeed = Lerp(_currentSpeed, glm::length(_controller->Velocity()), SpeedSmoothing);
}

void PlayerMover::Turn(float share)
{
    if (_objectToDestroy && _currentSpeed < WalkingSpeed)
        TurnToward(_objectToDestroy->Position() - Transform().Position(), share);
    else if (!_objectToDestroy && _currentSpeed > WalkingSpeed)
        TurnToward(_moveDirection, share);
}

void PlayerMover::TurnToward(Vector3 direction, float share)
{
    // By the angle: mixing the two directions would never get him round when they are opposite.
    const Vector3 forward = Normalized(Flat(direction));
    if (forward != Vector3())
        Transform().SetRotation(Lerp(Transform().Rotation(), LookRotation(forward), share));
}

} // namespace Game
