#pragma once

#include "Engine/Navigation/NavPath.h"
#include "Engine/Physics/Collider.h"

#include <string>

namespace Engine {

/// Walks its object over the `NavMesh`, facing the way it goes. It sidesteps other agents but never waits for one, so
/// nobody gets stuck: where there is no room they brush through each other. It finds a new way when the ground changes.
///
/// While it stands it leaves its object alone, which may be turned, or seated on furniture beside the mesh. To
/// teleport it, write the object's position: a walk goes on from there.
class NavAgent final : public Component, public IMovingBody {
public:
    NavAgent();

    /// Plans the way at once, and clears the stopped flag. If the point can't be reached, it walks as near as it can
    /// get, and goes on should the ground open later. False, and nothing changes, if it is not on the mesh.
    bool SetDestination(Vector3 destination);

    /// Forgets the destination, and stands at once. So does disabling it.
    void ClearDestination();

    /// From `SetDestination` until it has arrived.
    bool HasPath() const { return _next < _path.corners.size(); }
    const NavPath& Path() const { return _path; }

    /// While the flag is set it brakes and stands, but keeps its path.
    void SetStopped(bool stopped) { _isStopped = stopped; }

    /// Whether it runs, and is on the mesh or near enough to walk onto it.
    bool IsOnMesh();

    /// What it really did in the last frame. Exactly zero from the frame in which it arrives.
    Vector3 Velocity() const { return _velocity; }

    /// In metres a second.
    float Speed() const { return _speed; }
    void SetSpeed(float speed);

    /// It comes to rest just within this distance of the destination; with zero, exactly on it.
    float StoppingDistance() const { return _stoppingDistance; }
    void SetStoppingDistance(float distance) { _stoppingDistance = distance; }

private:
    friend class Crowd;

    /// How far it looks out for others.
    static constexpr float Sight = 1.8f;

    void OnEnabled() override;
    void OnDisabled() override;
    void LookUpAreas();

    void CatchUp();
    void Locate();
    bool IsPathStale() const;
    void Plan();
    void Reconsider();
    bool CanFollow(const NavPath& path, size_t next) const;
    void HeadFor(size_t corner);
    float WayLeft() const;

    void MakeWayFor(const NavAgent& other);
    void Walk(float seconds);
    void Stride(float seconds);
    void WalkOntoMesh(float seconds);
    void PassCorners();
    Vector3 Steered(Vector3 direction, float left, float seconds) const;
    bool TryToArrive(Vector3 spot);
    void WatchProgress(float seconds);
    void Face(Vector3 direction, float seconds);
    void Halt();

    float _speed = 2.5f;
    /// In metres a second squared, also for braking.
    float _acceleration = 12;
    /// In degrees a second. With zero it does not turn its object.
    float _angularSpeed = 540;
    float _stoppingDistance = 0;
    /// The room that others leave it.
    float _radius = 0.3f;
    /// The areas that it may walk in. None means all.
    std::vector<std::string> _areas;

    AreaMask _areaMask;
    bool _isStopped = false;
    std::optional<Vector3> _destination;

    Vector3 _position;
    /// The object's position as the agent left it. Any other means a teleport.
    Vector3 _leftAt;
    /// The point of the mesh that is nearest to `_position`, as of the mesh's version `_locatedIn`.
    std::optional<NavPlace> _place;
    int _locatedIn = -1;

    NavPath _path;
    NavPath _formerPath;
    int _plannedIn = -1;
    size_t _next = 0;
    /// The length of the path after the next corner.
    float _beyondNext = 0;
    /// How far the path ends from the destination.
    float _shortfall = 0;

    Vector3 _momentum;
    Vector3 _velocity;
    /// How much it wants to step to its right in this frame, negative for its left.
    float _sidestep = 0;

    float _nearestToNext = 0;
    float _secondsWithoutProgress = 0;
    float _secondsIgnoringOthers = 0;

    BOOST_DESCRIBE_CLASS(NavAgent, (Component), (), (),
                         (_speed, _acceleration, _angularSpeed, _stoppingDistance, _radius, _areas))
};

} // namespace Engine
