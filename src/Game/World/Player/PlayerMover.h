#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Game/World/Characters/IDestroyerMover.h"

namespace Engine {
class CharacterController;
}

namespace Game {

class InputService;
class LevelCameraService;
struct PlayerContent;

/// Walks the warden where the joystick points on the screen, every frame for as long as it lives.
class PlayerMover final : public BaseDisposable, public IDestroyerMover {
public:
    explicit PlayerMover(CharacterController& controller);

    const ReactiveProperty<float>& Speed() const override { return _speed; }
    void SetObjectToDestroy(Ref<SceneObject> object) override { _objectToDestroy = object; }
    void SetIsBeforeTarget(bool isBeforeTarget) override { _isBeforeTarget = isBeforeTarget; }
    void SetSpeedMultiplier(float speedMultiplier) override { _speedMultiplier = speedMultiplier; }

    /// While he gets something done where he is.
    void SetIsAtWork(bool isAtWork) { _isAtWork = isAtWork; }

    /// In one step, as far as walls let him.
    void MoveToPosition(Vector3 position);

    SceneObject& Transform() const;

private:
    void Walk();
    Vector3 WantedDirection() const;
    Vector3 WithFall(Vector3 motion) const;
    void Measure();
    void Turn(float share);
    void TurnToward(Vector3 direction, float share);

    Inject<PlayerContent> _content;
    Inject<LevelCameraService> _camera;
    Inject<InputService> _input;
    Ref<CharacterController> _controller;
    Ref<SceneObject> _objectToDestroy;
    ReactiveProperty<float> _speed{*this};
    /// Follows the joystick's direction with a little lag, so that he glides.
    Vector3 _moveDirection;
    /// The measured speed, smoothed.
    float _currentSpeed = 0;
    float _speedMultiplier = 1;
    bool _isBeforeTarget = false;
    bool _isAtWork = false;
};

} // namespace Game
