#pragma once

#include "Engine/Core/Math.h"

#include <cstdint>
#include <vector>

namespace Engine {

/// A choice of areas: one bit for each, by its index.
struct AreaMask {
    uint32_t bits = ~0u;

    bool operator==(const AreaMask&) const = default;
};

enum class PathStatus {
    /// The start or the goal is too far from any ground. There are no corners.
    None,
    /// The goal is cut off: the path ends as near to it as one can get.
    Partial,
    Complete,
};

/// The answer of `NavMesh::FindPath`. Use one again and again, and it allocates nothing.
struct NavPath {
    PathStatus status = PathStatus::None;

    /// From the start to the end, both included.
    std::vector<Vector3> corners;
};

/// A point of the mesh, with the polygon that it lies in. Good until the mesh changes.
struct NavPlace {
    uint32_t polygon = 0;
    Vector3 point;
};

} // namespace Engine
