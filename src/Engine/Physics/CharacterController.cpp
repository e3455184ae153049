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

} // namespace

CharacterController::CharacterController()
{
    SetCenter(Axis::Up * Height() / 2.f);
    _scenery.reserve(UsualScenery);
}

void CharacterController::Move(Vector3 motion)
{
    _velocity = {};
    if (!IsRunning())
        return;

    Footprint self = Footprint::Of(WorldVolume());
    const Vector2 start = self.center;
    const Vector2 freeSpot = self.center = FreeSpot(self);

    FindWalls(self, glm::length(FromAbove(motion)));
    const Vector2 end = Walls(_scenery, self.radius).Slide(freeSpot, FromAbove(motion));
    if (glm::distance(freeSpot, end) >= ShortestMove)
        self.center = end;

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

void CharacterController::FindWalls(const Footprint& self, float reach)
{
    const float low = self.bottom + _stepHeight;
    const Vector2 around(reach + 2 * self.radius);
    PhysicsWorld::Current().FindScenery(
        Bounds::Between(AtHeight(self.center - around, low), AtHeight(self.center + around, self.top)), _scenery);
    std::erase_if(_scenery, [&](const Footprint& thing) { return thing.top <= low || thing.bottom >= self.top; });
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
