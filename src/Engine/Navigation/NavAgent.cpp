#include "Engine/Navigation/NavAgent.h"

#include "Engine/Navigation/Crowd.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Navigation/NavTiles.h"
#include "Engine/Scene/SceneObject.h"

#include <span>

namespace Engine {
namespace {

constexpr size_t UsualCorners = 64;
constexpr float Nearly = 0.002f;

// Less than half of the thinnest obstacle with its margins, so that no stride ends nearer to the other side.
constexpr float LongestStride = 0.12f;

// Speeds come from configuration. An absurd one would cut a frame into millions of strides.
constexpr float TopSpeed = 100;

// Momentum across the way fades in about this time, which rounds the corners.
constexpr float TurnSeconds = 0.1f;

// Who has been pushed aside passes a corner at up to this distance.
constexpr float CornerWidth = 0.6f;

constexpr float WorthAnotherWay = 3;
constexpr float PatienceSeconds = 0.5f;
constexpr float IgnoreOthersSeconds = 1;

// On the last stretch it goes straight to its spot, whoever stands there.
constexpr float LastStretch = 0.7f;

Vector3 RightOf(Vector3 direction)
{
    return {direction.z, 0, -direction.x};
}

} // namespace

NavAgent::NavAgent()
{
    _path.corners.reserve(UsualCorners);
    _formerPath.corners.reserve(UsualCorners);
}

bool NavAgent::SetDestination(Vector3 destination)
{
    if (!IsOnMesh())
        return false;
    _destination = Flat(destination);
    _isStopped = false;
    Plan();
    return true;
}

void NavAgent::ClearDestination()
{
    _destination.reset();
    _path.status = PathStatus::None;
    _path.corners.clear();
    Halt();
}

bool NavAgent::IsOnMesh()
{
    if (!IsRunning())
        return false;
    NavMesh::Current().BakeChanges();
    CatchUp();
    Locate();
    return _place.has_value();
}

void NavAgent::SetSpeed(float speed)
{
    _speed = std::clamp(speed, 0.f, TopSpeed);
}

void NavAgent::OnEnabled()
{
    SetSpeed(_speed); // as its template has set it
    NavMesh::Current()._crowd->Add(*this);
    _position = _leftAt = Object().Position();
    LookUpAreas();
}

void NavAgent::OnDisabled()
{
    ClearDestination();
    if (NavMesh* mesh = NavMesh::CurrentOrNull())
        mesh->_crowd->Remove(*this);
}

void NavAgent::LookUpAreas()
{
    _locatedIn = -1;
    AreaMask mask = _areas.empty() ? AreaMask() : AreaMask{0};
    for (const std::string& name : _areas)
        mask.bits |= NavMesh::Current().MaskOf(name).bits;
    _areaMask = mask;
}

/// Takes note of what others have done: a teleport, or a change of the ground.
void NavAgent::CatchUp()
{
    if (const Vector3 position = Object().Position(); position != _leftAt) {
        _position = _leftAt = position;
        _locatedIn = -1;
        if (HasPath())
            Plan();
        else
            _destination.reset();
    }
    if (HasPath())
        Locate();
}

void NavAgent::Locate()
{
    NavMesh& mesh = NavMesh::Current();
    if (std::exchange(_locatedIn, mesh._version) != mesh._version)
        _place = mesh.NearestPlace(_position, NavMesh::Reach, _areaMask);
}

bool NavAgent::IsPathStale() const
{
    return _destination && _plannedIn != NavMesh::Current()._version;
}

void NavAgent::Plan()
{
    NavMesh& mesh = NavMesh::Current();
    Locate();
    _plannedIn = mesh._version;
    _path.status = PathStatus::None;
    _path.corners.clear();

    const std::optional<NavPlace> goal = mesh.NearestPlace(*_destination, NavMesh::AnyDistance, _areaMask);
    if (_place && goal)
        mesh._tiles->FindPath(*_place, *goal, _areaMask, _path);
    if (_path.corners.empty()) {
        Halt();
        return;
    }
    _shortfall = glm::distance(_path.corners.back(), *_destination);
    HeadFor(1);
}

// Detour's ways are only nearly the shortest, and differ with the start. Who took each new one would turn back and
// forth whenever something is built, however far away.
void NavAgent::Reconsider()
{
    if (!HasPath()) {
        Plan();
        return;
    }
    const size_t formerNext = _next;
    const float formerWay = WayLeft();
    std::swap(_path, _formerPath);
    Plan();

    const bool hasSameEnd = HasPath() && _path.corners.back() == _formerPath.corners.back();
    if (hasSameEnd && WayLeft() > formerWay - WorthAnotherWay && CanFollow(_formerPath, formerNext)) {
        std::swap(_path, _formerPath);
        HeadFor(formerNext);
    }
}

bool NavAgent::CanFollow(const NavPath& path, size_t next) const
{
    const NavTiles& tiles = *NavMesh::Current()._tiles;
    NavPlace place = *_place;
    for (const Vector3& corner : std::span(path.corners).subspan(next)) {
        for (float left = glm::distance(place.point, corner); left > LongestStride;) {
            place = tiles.Slide(place, MoveTowards(place.point, corner, LongestStride), _areaMask);
            const float before = std::exchange(left, glm::distance(place.point, corner));
            if (before - left < LongestStride / 2)
                return false;
        }
    }
    return true;
}

float NavAgent::WayLeft() const
{
    return glm::distance(_position, _path.corners[_next]) + _beyondNext;
}

void NavAgent::HeadFor(size_t corner)
{
    _next = corner;
    _beyondNext = 0;
    for (size_t i = corner + 1; i < _path.corners.size(); ++i)
        _beyondNext += glm::distance(_path.corners[i - 1], _path.corners[i]);
    _nearestToNext = glm::distance(_position, _path.corners[corner]);
    _secondsWithoutProgress = 0;
}

void NavAgent::MakeWayFor(const NavAgent& other)
{
    if (!HasPath() || _secondsIgnoringOthers > 0)
        return;
    const Vector3 toCorner = Flat(_path.corners[_next] - _position), toOther = Flat(other._position - _position);
    const Vector3 forward = Normalized(toCorner);
    const float ahead = glm::dot(toOther, forward), aside = glm::dot(toOther, RightOf(forward));
    const float room = _radius + other._radius, berth = room * 1.3f;

    const bool touches = glm::length(toOther) < room;
    const bool nears = ahead > 0 && glm::dot(_momentum - other._momentum, toOther) > 0.1f;
    if (std::abs(aside) >= berth || ahead > glm::length(toCorner) + room || !(touches || nears))
        return;

    // Dead ahead, those who meet both keep right; those who go the same way must choose different sides.
    float side = aside > 0 ? -1 : 1;
    if (std::abs(aside) < 0.02f)
        side = glm::dot(forward, other._momentum) > 0 && InstanceId() < other.InstanceId() ? -1 : 1;
    const float urgency = Clamp01(2 * (1 - glm::length(toOther) / Sight));
    _sidestep += side * urgency * Clamp01(2 * (1 - std::abs(aside) / berth));
}

void NavAgent::Walk(float seconds)
{
    if (!HasPath())
        return;
    if (!_place) {
        Halt();
        return;
    }

    const Vector3 start = _position;
    const float fastest = std::max(_speed, glm::length(_momentum));
    const int strides = 1 + static_cast<int>(fastest * seconds / LongestStride);
    for (int i = 0; i < strides && HasPath(); ++i)
        Stride(seconds / static_cast<float>(strides));
    _sidestep = 0;
    _velocity = HasPath() ? (_position - start) / seconds : Vector3();

    if (_position != start) {
        Object().SetPosition(_position);
        Face(Flat(_position - start), seconds);
        _leftAt = Object().Position();
    }
}

void NavAgent::Stride(float seconds)
{
    PassCorners();
    const Vector3 corner = _path.corners[_next];
    const float toCorner = glm::distance(_position, corner);
    const float left = WayLeft() - std::max(_stoppingDistance - _shortfall - Nearly, 0.f);
    if (left <= 0) {
        TryToArrive(_position);
        return;
    }
    if (glm::distance(_position, _place->point) > Nearly) {
        WalkOntoMesh(seconds);
        return;
    }

    _momentum = Steered(Normalized(corner - _position), left, seconds);
    const bool isLastStride = left <= toCorner && left <= glm::length(_momentum) * seconds + Nearly;
    if (isLastStride && TryToArrive(left < toCorner ? MoveTowards(_position, corner, left) : corner))
        return;
    if (_momentum == Vector3())
        return;

    _place = NavMesh::Current()._tiles->Slide(*_place, _place->point + _momentum * seconds, _areaMask);
    _position = _place->point;
    WatchProgress(seconds);
}

/// From a seat, or from under something that was built on top of it.
void NavAgent::WalkOntoMesh(float seconds)
{
    const float speed = _isStopped ? 0 : _speed;
    _momentum = Normalized(Flat(_place->point - _position)) * speed;
    _position = MoveTowards(_position, _place->point, speed * seconds);
}

void NavAgent::PassCorners()
{
    while (_next + 1 < _path.corners.size()) {
        const Vector3 corner = _path.corners[_next];
        const float distance = glm::distance(_position, corner);
        const bool isPast = glm::dot(_position - corner, corner - _path.corners[_next - 1]) >= 0;
        if (distance > (isPast ? CornerWidth : Nearly))
            return;
        HeadFor(_next + 1);
    }
}

/// The momentum after this stride.
Vector3 NavAgent::Steered(Vector3 direction, float left, float seconds) const
{
    if (_sidestep != 0) {
        const float sidestep = glm::clamp(_sidestep, -1.f, 1.f) * Clamp01(left / LastStretch - 1);
        direction = Normalized(direction + RightOf(direction) * sidestep * 0.8f);
    }
    const float along = glm::dot(_momentum, direction);
    const Vector3 across = (_momentum - direction * along) * (TurnSeconds / (TurnSeconds + seconds));

    const float speed = MoveTowards(along, _isStopped ? 0 : _speed, _acceleration * seconds);
    if (speed == 0)
        return {};
    const Vector3 momentum = direction * speed + across;

    // Turning makes it no faster, and it always keeps the room to brake.
    const float fastest = std::min(std::max(_speed, std::abs(speed)), std::sqrt(2 * _acceleration * left));
    const float length = glm::length(momentum);
    return length > fastest ? momentum * (fastest / length) : momentum;
}

bool NavAgent::TryToArrive(Vector3 spot)
{
    if (spot != _position) {
        const NavPlace place = NavMesh::Current()._tiles->Slide(*_place, spot, _areaMask);
        if (glm::distance(place.point, spot) > Nearly)
            return false;
        _place = place;
        _position = spot;
    }
    Halt();
    if (_shortfall <= _stoppingDistance + Nearly)
        _destination.reset();
    return true;
}

// Momentum and sidesteps can carry it behind an obstacle that its path knows nothing of.
void NavAgent::WatchProgress(float seconds)
{
    _secondsIgnoringOthers -= seconds;
    const float distance = glm::distance(_position, _path.corners[_next]);
    if (distance < _nearestToNext - 0.01f) {
        _nearestToNext = distance;
        _secondsWithoutProgress = 0;
    } else if ((_secondsWithoutProgress += seconds) > PatienceSeconds) {
        _secondsIgnoringOthers = IgnoreOthersSeconds;
        Plan();
    }
}

void NavAgent::Face(Vector3 direction, float seconds)
{
    if (_angularSpeed <= 0 || glm::length(direction) < 0.05f * seconds)
        return;
    const Vector3 forward = Object().Forward();
    const float angle = std::atan2(glm::dot(direction, RightOf(forward)), glm::dot(direction, forward));
    if (std::abs(angle) < 1e-3f)
        return;

    // It eases into the new direction, so that small corrections do not show as twitches.
    const float most = glm::radians(_angularSpeed) * seconds;
    const float turn = glm::clamp(angle * std::min(2 * seconds / TurnSeconds, 1.f), -most, most);
    Object().SetRotation(glm::normalize(glm::angleAxis(turn, Axis::Up) * Object().Rotation()));
}

void NavAgent::Halt()
{
    _next = _path.corners.size();
    _momentum = _velocity = {};
}

} // namespace Engine
