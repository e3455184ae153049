#pragma once

#include "Engine/Physics/Volume.h"

namespace Engine {

/// The x and z of a point.
inline Vector2 FromAbove(Vector3 point)
{
    return {point.x, point.z};
}

inline Vector3 AtHeight(Vector2 point, float height)
{
    return {point.x, height, point.y};
}

/// A quarter turn clockwise, seen from above.
inline Vector2 RightOf(Vector2 direction)
{
    return {direction.y, -direction.x};
}

/// A volume as those who walk see it: all points within `radius` of a turned rectangle, between two heights. Exact for
/// what stands upright, somewhat too large for what is tilted.
struct Footprint {
    Vector2 center;
    /// The direction of `halfSize.x`.
    Vector2 axis{1, 0};
    Vector2 halfSize;
    float radius = 0;
    float bottom = 0;
    float top = 0;

    static Footprint Of(const Volume& volume);

    /// The shortest way from the rectangle to a point; zero inside it.
    Vector2 FromRectangle(Vector2 point) const
    {
        const Vector2 local(glm::dot(point - center, axis), glm::dot(point - center, RightOf(axis)));
        const Vector2 outside = local - glm::clamp(local, -halfSize, halfSize);
        return axis * outside.x + RightOf(axis) * outside.y;
    }

    /// Zero or less inside.
    float DistanceTo(Vector2 point) const { return glm::length(FromRectangle(point)) - radius; }

    /// How far it reaches from its centre, along x and z.
    Vector2 Reach() const { return glm::abs(axis) * halfSize.x + glm::abs(RightOf(axis)) * halfSize.y + radius; }
};

} // namespace Engine
