/*
 * Turns changes of a collider into work for the physics world. Setters store the value and, while
 * the collider runs, queue it to be placed again and tell the watchers beside it. Nothing is
 * measured until the world calls `WorldVolume`, so a collider that is not running can be set up
 * freely and is placed once enabled.
 */
#include "Engine/Physics/Collider.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void Collider::SetTrigger(bool isTrigger)
{
    if (std::exchange(_isTrigger, isTrigger) != isTrigger)
        RoleChanged();
}

void Collider::SetBody(bool isBody)
{
    if (std::exchange(_isBody, isBody) != isBody)
        RoleChanged();
}

void Collider::SetCenter(Vector3 center)
{
    _center = center;
    ShapeChanged();
}

Volume Collider::WorldVolume() const
{
    // A mirrored object has negative scales, but sizes must stay positive.
    Volume volume = ScaledShape(glm::abs(Object().Scale()));
    volume.center = Object().TransformPoint(_center);
    volume.rotation = Object().Rotation();
    return volume;
}

void Collider::ShapeChanged()
{
    if (!IsRunning())
        return;
    OnMoved();
    TellWatchers();
}

void Collider::RoleChanged()
{
    if (!IsRunning())
        return;
    // `PhysicsWorld::Place` reads the roles only of a collider that is in no tree, so it has to
    // leave its old tree first. Its contacts stay until the next step compares them.
    PhysicsWorld::Current().Remove(*this);
    ShapeChanged();
}

void Collider::TellWatchers()
{
    for (Component* component : Object().Components())
        if (auto* watcher = dynamic_cast<IColliderWatcher*>(component))
            watcher->OnColliderChanged();
}

void Collider::OnEnabled()
{
    ShapeChanged();
}

void Collider::OnDisabled()
{
    TellWatchers();
    if (PhysicsWorld* world = PhysicsWorld::CurrentOrNull()) {
        // It goes before the exits are raised, so that queries made by their handlers no longer
        // find it.
        world->Remove(*this);
        world->EndContactsOf(*this);
    }
}

// A handler of one exit may destroy the object while other exits are still due. This is their last chance.
void Collider::OnDestroyed()
{
    if (PhysicsWorld* world = PhysicsWorld::CurrentOrNull())
        world->EndContactsOf(*this);
}

void Collider::OnMoved()
{
    PhysicsWorld::Current().PlaceLater(*this);
}

void BoxCollider::SetSize(Vector3 size)
{
    _size = size;
    ShapeChanged();
}

Volume BoxCollider::ScaledShape(Vector3 scale) const
{
    return {.halfSize = glm::abs(_size) * scale / 2.f};
}

void SphereCollider::SetRadius(float radius)
{
    _radius = radius;
    ShapeChanged();
}

Volume SphereCollider::ScaledShape(Vector3 scale) const
{
    return {.radius = std::abs(_radius) * std::max({scale.x, scale.y, scale.z})};
}

void CapsuleCollider::SetRadius(float radius)
{
    _radius = radius;
    ShapeChanged();
}

Volume CapsuleCollider::ScaledShape(Vector3 scale) const
{
    const float radius = std::abs(_radius) * std::max(scale.x, scale.z);
    // The half size is the straight part without the caps: 1.8 / 2 - 0.3 = 0.6 by default. A
    // capsule wider than high becomes a sphere.
    return {.halfSize = {0, std::max(_height * scale.y / 2 - radius, 0.f), 0}, .radius = radius};
}

} // namespace Engine
