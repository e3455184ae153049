/*
 * Gives physics tests a running scene and physics world, helpers that build an object around a
 * single component, and a matcher for points that accepts a distance up to the tolerance.
 */
#pragma once

#include "Engine/Core/EngineTest.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/Scene.h"

namespace Engine {

/// The base of tests with colliders.
class PhysicsTest : public EngineTest {
public:
    template <class T>
    T& Place(std::string name, Vector3 position)
    {
        SceneObject& object = SceneObject::Create(std::move(name));
        object.SetPosition(position);
        return object.AddComponent<T>();
    }

    /// It stands on the floor, 2 m high.
    BoxCollider& Wall(Vector2 center, Vector2 size, float degrees = 0)
    {
        auto& wall = Place<BoxCollider>("Wall", AtHeight(center, 1));
        wall.SetSize(AtHeight(size, 2));
        wall.Object().SetRotation(AngleAxis(degrees, Axis::Up));
        return wall;
    }

    // Members start in this order, before those of a derived fixture, which may therefore call
    // `Place` in their initialisers.
    Scene& scene = Start<Scene>();
    PhysicsWorld& physics = Start<PhysicsWorld>();
};

MATCHER_P2(IsNear, point, tolerance, fmt::format("is within {} of ({}, {}, {})", tolerance, point.x, point.y, point.z))
{
    *result_listener << fmt::format("it is ({}, {}, {})", arg.x, arg.y, arg.z);
    return glm::distance(arg, point) <= tolerance;
}

} // namespace Engine
