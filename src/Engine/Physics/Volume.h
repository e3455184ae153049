#pragma once

#include "Engine/Core/Math.h"

#include <optional>

namespace Engine {

/// Where a ray meets a surface.
struct SurfaceHit {
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

/// A shape in the world: all points within `radius` of a turned box. A box has no radius, a sphere's box has no size,
/// and a capsule's box is a line.
struct Volume {
    Vector3 center;
    Quaternion rotation;
    Vector3 halfSize;
    float radius = 0;

    Bounds GetBounds() const;
    bool Overlaps(const Volume& other) const;

    /// `direction` has length 1. A ray that starts inside does not hit.
    std::optional<SurfaceHit> HitBy(Vector3 origin, Vector3 direction, float length) const;
};

} // namespace Engine
