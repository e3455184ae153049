#pragma once

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Physics/PhysicsTest.h"

namespace Engine {

/// The base of tests with ground to walk on.
class NavigationTest : public PhysicsTest {
public:
    NavGround& Ground(Vector2 center, Vector2 size)
    {
        auto& ground = Place<NavGround>("Ground", AtHeight(center, 0));
        ground.SetSize(AtHeight(size, 0));
        return ground;
    }

    BoxCollider& Obstacle(Vector2 center, Vector2 size, float degrees = 0)
    {
        BoxCollider& wall = Wall(center, size, degrees);
        wall.Object().AddComponent<NavObstacle>();
        return wall;
    }

    /// 20 by 20 m around the origin, parted along z = 0 by a wall with a door of 1.2 m at x = 5.
    void TwoRooms()
    {
        Ground({}, {20, 20});
        Obstacle({-2.8f, 0}, {14.4f, 0.2f});
        Obstacle({7.8f, 0}, {4.4f, 0.2f});
    }

    BoxCollider& CloseTheDoor() { return Obstacle({5, 0}, {1.2f, 0.1f}); }

    NavMesh& mesh = Start<NavMesh>();
};

} // namespace Engine
