#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Task.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Characters/IDestroyerMover.h"

#include <boost/describe.hpp>
#include <optional>

namespace Engine {
class NavAgent;
}

namespace Game {

/// Walks a character other than the player, by the `NavAgent` on its object.
class NpcMoverView final : public Component, public IDestroyerMover {
public:
    /// Sets the speed, in metres a second, and begins to measure it.
    void Init(float speed);
    void ChangeSpeed(float newSpeed);
    void SetSpeedMultiplier(float speedMultiplier) override;

    /// None stops it. An agent that is off the mesh stays where it is, and reports no arrival.
    void ChangeDestinationPosition(std::optional<Vector3> position);

    /// Never inside the call that gave the destination. A handler may give the next one.
    const Subject<>& OnDestinationReached() const { return _onDestinationReached; }
    bool IsMovementInProgress() const { return _isMovementInProgress; }

    const ReactiveProperty<float>& Speed() const override { return _speed; }
    void SetObjectToDestroy(Ref<SceneObject>) override {}
    void SetIsBeforeTarget(bool) override {}

    /// These three end with the next arrival, wherever that is, and the turn. Cancelled, the character walks on.
    Task<> MoveToAsync(Vector3 position, CancellationToken token);
    Task<> MoveAndRotateAsync(Vector3 position, Quaternion rotation, CancellationToken token);
    Task<> MoveAndLookAtAsync(Vector3 position, Vector3 lookAtTarget, CancellationToken token);

private:
    NavAgent& Agent();
    void MoveTo(Vector3 target);
    void Stop();
    void Track();
    bool HasArrived();

    /// Left out, it is the one beside this.
    Ref<NavAgent> _navMeshAgent;
    /// Added to the square of the agent's stopping distance: how near counts as there.
    float _dopStoppingDistance = 0;
    BOOST_DESCRIBE_CLASS(NpcMoverView, (Component), (), (), (_navMeshAgent, _dopStoppingDistance))

    Subject<> _onDestinationReached{*this};
    ReactiveProperty<float> _speed{*this};
    std::optional<Vector3> _destinationPosition;
    Owned<BaseDisposable> _destinationReachTracker{*this};
    Owned<BaseDisposable> _measuring{*this};
    float _baseSpeed = 0;
    float _speedMultiplier = 1;
    bool _isMovementInProgress = false;
};

} // namespace Game
