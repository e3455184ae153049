#include "Engine/Physics/CharacterController.h"

#include "Engine/Core/Clock.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Physics/Walls.h"
#include "Engine/Scene/SceneObject.h"

#include <limits>

namespace Engine {
namespace {

constexpr float FarthestEscape = 12;
constexpr size_t UsualScenery = 32;

constexpr float WidestDoor = 2.2f;
/// The sine of the angle to the wall at which it turns into a door.
constexpr float HeadingIn = 0.6f;
constexpr float DoorProbe = 0.1f;
/// What is shorter is no wall, but a post or a corner.
constexpr float ShortestWall = 0.8f;

/// Of the wanted speed. Who keeps as much needs no help.
constexpr float LeastPace = 0.7f;
/// Who slides aside no faster than this has not chosen that side.
constexpr float Undecided = 0.3f;

} // namespace

CharacterController::CharacterController()
{
    SetCenter(Axis::Up * Height() / 2.f);
    _scenery.reserve(UsualScenery);
}

void CharacterController::Move(Vector3 motion, float leastShare)
{
    Go(motion, [this, leastShare](const Footprint& self, Vector2 wanted) {
        FindWalls(self, glm::length(wanted));
        const Vector2 end = Walls(_scenery, self.radius).Slide(self.center, wanted);
        return glm::distance(self.center, end) < leastShare * glm::length(wanted) ? self.center : end;
    });
}

void CharacterController::Walk(Vector3 motion)
{
    Go(motion, [this](const Footprint& self, Vector2 wanted) { return Steer(self, wanted); });
}

template <class Way>
void CharacterController::Go(Vector3 motion, const Way& way)
{
    _velocity = {};
    if (!IsRunning())
        return;

    Footprint self = Footprint::Of(WorldVolume());
    const Vector2 start = self.center;
    const Vector2 freeSpot = self.center = FreeSpot(self);
    const Vector2 end = way(self, FromAbove(motion));
    if (glm::distance(freeSpot, end) >= ShortestMove)
        self.center = end;
    _endedAt = self.center;

    const float toFloor = FloorBelow(self, std::max(-motion.y, 0.f)) - self.bottom;
    float rise = std::max(motion.y, toFloor);
    _isGrounded = rise - toFloor < ShortestMove;
    if (std::abs(rise) < ShortestMove)
        rise = 0;

    if (Clock::Delta() > 0)
        _velocity = AtHeight(self.center - freeSpot, rise) / Clock::Delta();
    if (self.center != start || rise != 0)
        Object().SetPosition(Object().Position() + AtHeight(self.center - start, rise));
}

Vector2 CharacterController::Steer(const Footprint& self, Vector2 wanted)
{
    const Vector2 way = PastDoors(self, wanted);
    FindWalls(self, glm::length(wanted));
    const Walls walls(_scenery, self.radius);
    Vector2 end = walls.Slide(self.center, way);
    if (way != wanted && glm::dot(end - self.center, wanted) <= 0)
        end = walls.Slide(self.center, wanted);
    LeanOnWall(self, way, end);
    return RoundWhatIsInTheWay(self, way, end);
}

void CharacterController::FindWalls(const Footprint& self, float reach)
{
    const float low = self.bottom + _stepHeight;
    const Vector2 around(reach + 2 * self.radius);
    PhysicsWorld::Current().FindScenery(
        Bounds::Between(AtHeight(self.center - around, low), AtHeight(self.center + around, self.top)), _scenery);
    std::erase_if(_scenery, [&](const Footprint& thing) { return thing.top <= low || thing.bottom >= self.top; });
}

/// As long as the wall goes on beside it or behind a door, it keeps to its line.
Vector2 CharacterController::PastDoors(const Footprint& self, Vector2 motion)
{
    const bool hasJumped = glm::distance(self.center, _endedAt) > ShortestMove;
    const float inward = hasJumped ? 0 : -glm::dot(motion, _leansAwayFrom);
    if (inward > 0 && inward < HeadingIn * glm::length(motion)) {
        const Vector2 along = motion + _leansAwayFrom * inward;
        // It no longer counts as beside a wall when that is about to end.
        constexpr float Farthest = ShortestWall + WidestDoor;
        FindWalls(self, Farthest);
        for (float ahead = 0; ahead < Farthest; ahead += DoorProbe)
            if (IsWallBeside(self, _leansAwayFrom, glm::normalize(along), ahead))
                return along;
    }
    _leansAwayFrom = {};
    return motion;
}

void CharacterController::LeanOnWall(Footprint self, Vector2 motion, Vector2 end)
{
    const Vector2 push = end - self.center - motion;
    if (glm::length(push) < ShortestMove)
        return;
    self.center = end;
    const Vector2 away = glm::normalize(push);
    const Vector2 along = motion - away * glm::dot(motion, away);
    // A post or a bump in the wall changes nothing.
    if (glm::length(along) >= ShortestMove && IsWallBeside(self, away, glm::normalize(along), 0))
        _leansAwayFrom = away;
}

/// Where it would hardly get on, to `end`, it goes toward the nearer side on which the way goes on.
Vector2 CharacterController::RoundWhatIsInTheWay(const Footprint& self, Vector2 motion, Vector2 end)
{
    const float length = glm::length(motion), pace = LeastPace * length;
    const Vector2 slid = end - self.center, before = std::exchange(_aside, {});
    if (length < ShortestMove || (glm::length(slid) >= pace && glm::dot(slid, before) >= 0))
        return end;

    FindWalls(self, Walls::FarthestAside + Walls::WayOn);
    const Walls walls(_scenery, self.radius);
    const Vector2 heading = motion / length;
    float least = std::numeric_limits<float>::infinity();
    for (const Vector2& side : {RightOf(heading), -RightOf(heading)}) {
        // Who has begun to go round on one side stays with it, and who slides to one side does not turn back.
        const bool turnsBack =
            before == Vector2() ? glm::dot(side, slid) < -Undecided * length : glm::dot(side, before) < 0;
        if (turnsBack)
            continue;
        if (const float far = walls.DistanceToWayOn(self.center, heading, side); far < least) {
            least = far;
            _aside = side;
        }
    }
    if (_aside == Vector2())
        return end;

    const Vector2 step = walls.Slide(self.center, (heading + _aside) * length) - self.center;
    return walls.Slide(self.center, step * std::min(pace / std::max(glm::length(step), ShortestMove), 1.f));
}

bool CharacterController::IsWallBeside(const Footprint& self, Vector2 away, Vector2 along, float ahead) const
{
    const Walls walls(_scenery, self.radius);
    const Vector2 start = self.center + along * ahead, end = start + along * ShortestWall;
    const Vector2 aside = away * DoorProbe;
    // It runs that way if he would touch it, but not run into it.
    return !walls.IsFree(start - aside) && !walls.IsFree(end - aside) && walls.IsFree(end + aside);
}

Vector2 CharacterController::FreeSpot(const Footprint& self)
{
    FindWalls(self, 0);
    if (Walls(_scenery, self.radius).IsFree(self.center))
        return self.center;
    FindWalls(self, FarthestEscape);
    return Walls(_scenery, self.radius).Escape(self.center, FarthestEscape);
}

float CharacterController::FloorBelow(const Footprint& self, float drop)
{
    const float highest = self.bottom + _stepHeight;
    const float lowest = self.bottom - drop - ShortestMove;
    PhysicsWorld::Current().FindScenery(Bounds::Between(AtHeight(self.center, lowest), AtHeight(self.center, highest)),
                                        _scenery);

    float floor = -std::numeric_limits<float>::infinity();
    for (const Footprint& thing : _scenery)
        if (thing.top <= highest && thing.DistanceTo(self.center) <= ShortestMove)
            floor = std::max(floor, thing.top);
    return floor;
}

} // namespace Engine
