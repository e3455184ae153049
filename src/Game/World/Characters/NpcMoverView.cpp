/*
 * Hands destinations to the `NavAgent` and finds out by itself, once a frame, whether the
 * character has arrived. A destination starts a tracker, which ends on arrival, on a stop or when
 * another replaces it; the async methods wait for the event that it emits. The measured speed
 * comes from a second callback, which runs from `Init` on whether or not there is a destination.
 */
#include "Game/World/Characters/NpcMoverView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Engine/Navigation/NavAgent.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

namespace {

constexpr float TurnSeconds = 0.3f;

/// An agent without a stopping distance ends on its destination, but for the rounding.
constexpr float RoundingError = 0.001f;

} // namespace

NavAgent& NpcMoverView::Agent()
{
    if (!_navMeshAgent)
        _navMeshAgent = Object().GetComponent<NavAgent>();
    return *_navMeshAgent;
}

void NpcMoverView::Init(float speed)
{
    ChangeSpeed(speed);
    // Replaces the former owner of the callback, so a second `Init` doesn't measure twice.
    _measuring = Make<BaseDisposable>();
    EveryFrame(*_measuring, [this] { _speed.Set(glm::length(Agent().Velocity())); });
}

void NpcMoverView::ChangeSpeed(float newSpeed)
{
    _baseSpeed = newSpeed;
    Agent().SetSpeed(_baseSpeed * _speedMultiplier);
}

void NpcMoverView::SetSpeedMultiplier(float speedMultiplier)
{
    _speedMultiplier = speedMultiplier;
    // The base speed is kept apart, so multipliers don't pile up: 3 with 0.5 gives 1.5, and back
    // at 1 it is 3 again.
    ChangeSpeed(_baseSpeed);
}

void NpcMoverView::ChangeDestinationPosition(std::optional<Vector3> position)
{
    _destinationPosition = position;
    if (position)
        MoveTo(*position);
    else
        Stop();
}

void NpcMoverView::MoveTo(Vector3 target)
{
    if (!Agent().SetDestination(target))
        return;

    _destinationReachTracker = Make<BaseDisposable>();
    EveryFrame(*_destinationReachTracker, [this] { Track(); });
    _isMovementInProgress = true;
}

void NpcMoverView::Stop()
{
    if (Agent().HasPath())
        Agent().SetStopped(true);
    _destinationReachTracker.Reset();
    _isMovementInProgress = false;
}

void NpcMoverView::Track()
{
    if (!HasArrived())
        return;

    // Before the listeners, who may send it on its next way.
    _destinationReachTracker.Reset();
    _isMovementInProgress = false;
    _onDestinationReached.Emit();
}

bool NpcMoverView::HasArrived()
{
    const float reach = Agent().StoppingDistance() + RoundingError;
    // Height is ignored. The extra term is a square already: with a stopping distance of 0, a
    // value of 0.25 lets the character arrive about 0.5 metres away. The destination is set
    // whenever this runs, as only the tracker calls it.
    return SquaredLength(Flat(*_destinationPosition - Object().Position())) <= reach * reach + _dopStoppingDistance;
}

Task<> NpcMoverView::MoveToAsync(Vector3 position, CancellationToken)
{
    ChangeDestinationPosition(position);
    // Waiting only now misses nothing, because the tracker reports from a frame callback and not
    // from the call above.
    auto arrival = NextValue(_onDestinationReached);
    co_await arrival;
}

Task<> NpcMoverView::MoveAndRotateAsync(Vector3 position, Quaternion rotation, CancellationToken token)
{
    co_await MoveToAsync(position, token);
    const Tween turn = Tweens::Rotate(Object(), rotation, TurnSeconds);
    co_await turn;
}

Task<> NpcMoverView::MoveAndLookAtAsync(Vector3 position, Vector3 lookAtTarget, CancellationToken token)
{
    co_await MoveToAsync(position, token);
    const Tween turn = Tweens::LookAt(Object(), lookAtTarget, TurnSeconds);
    co_await turn;
}

} // namespace Game
