/*
 * Answers where a volume is, whether it overlaps another and where a ray enters it. Each answer
 * handles the turned box alone and adds the radius afterwards, so boxes, spheres and capsules
 * share one path. `FromCore` measures from the box to a point, and Bullet is asked only when that
 * cannot settle an overlap.
 */
#include "Engine/Physics/Volume.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>

namespace Engine {
namespace {

constexpr float Touching = 1e-4f;
// A ray that has not arrived after this many steps counts as a miss.
constexpr int MostRaySteps = 32;

/// A volume without its radius, as Bullet takes it.
struct Core {
    // Bullet's constructor takes its margin off the half sizes, so the real ones are set
    // afterwards and a zero stays zero. Positions are relative to `origin`, which keeps the
    // numbers small far out in a level.
    Core(const Volume& volume, Vector3 origin) : shape(btVector3(1, 1, 1))
    {
        const Quaternion turn = volume.rotation;
        const Vector3 center = volume.center - origin;
        shape.setImplicitShapeDimensions({volume.halfSize.x, volume.halfSize.y, volume.halfSize.z});
        place = btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), btVector3(center.x, center.y, center.z));
    }

    btBoxShape shape;
    btTransform place;
};

// The way from the nearest point of the box to `point`, zero inside. With half sizes of 1 and no
// turn, (3, 0.5, 0) gives (2, 0, 0). The rotation must have length 1, since its conjugate serves
// as its inverse.
Vector3 FromCore(const Volume& volume, Vector3 point)
{
    const Vector3 local = glm::conjugate(volume.rotation) * (point - volume.center);
    return volume.rotation * (local - glm::clamp(local, -volume.halfSize, volume.halfSize));
}

} // namespace

Bounds Volume::GetBounds() const
{
    const glm::mat3 axes = glm::mat3_cast(rotation);
    const Vector3 reach =
        glm::abs(axes[0]) * halfSize.x + glm::abs(axes[1]) * halfSize.y + glm::abs(axes[2]) * halfSize.z + radius;
    return {center, reach * 2.f};
}

bool Volume::Overlaps(const Volume& other) const
{
    // Most pairs are decided by the middle of one alone.
    const float reach = radius + other.radius;
    const float fromMiddle = glm::length(FromCore(*this, other.center));
    if (fromMiddle <= reach)
        return true;
    // No point of the other box is farther from its middle than this. A sphere has no half size,
    // so it is decided here at the latest.
    if (fromMiddle > reach + glm::length(other.halfSize))
        return false;

    const Core a(*this, center), b(other, center);
    btGjkEpaSolver2::sResults gap;
    // False means that the boxes themselves cross, and then there is no distance to compare.
    const bool apart = btGjkEpaSolver2::Distance(&a.shape, a.place, &b.shape, b.place, b.place.getOrigin(), gap);
    return !apart || gap.distance <= reach;
}

// The shape is convex, so the ray can safely advance to the plane that touches it at the nearest point.
std::optional<SurfaceHit> Volume::HitBy(Vector3 origin, Vector3 direction, float length) const
{
    SurfaceHit hit{.point = origin};
    for (int step = 0; step < MostRaySteps; ++step) {
        const Vector3 away = FromCore(*this, hit.point);
        const float gap = glm::length(away) - radius;
        // Being this close at step 0 means that the ray began inside or touching, which is no hit.
        if (gap <= Touching)
            return step > 0 ? std::optional(hit) : std::nullopt;

        hit.normal = glm::normalize(away);
        const float approach = -glm::dot(hit.normal, direction);
        // A ray that does not approach the plane can never reach the shape behind it. Otherwise a
        // gap of 2 closed at a rate of 0.5 takes 4 along the ray.
        if (approach <= 0 || hit.distance + gap / approach > length)
            break;
        hit.distance += gap / approach;
        hit.point = origin + direction * hit.distance;
    }
    return std::nullopt;
}

} // namespace Engine
