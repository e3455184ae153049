#pragma once

#include "Engine/Core/Math.h"

#include <array>

namespace Engine {

/// The part of the world that a projection shows.
class Frustum {
public:
    explicit Frustum(const Matrix& worldToClip = Matrix(1));

    /// True for every box that is partly inside, and for a few that lie just off an edge.
    bool Touches(const Bounds& box) const;

private:
    /// They face inward.
    std::array<Vector4, 6> _planes;
};

} // namespace Engine
