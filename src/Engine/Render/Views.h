#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

class Camera;

/// The three ways in which one picture looks at the world. Each matrix leads from the world to clip space.
struct Views {
    /// The heights that the surroundings map tells apart, in metres.
    static constexpr float LowestSurroundings = -0.1f;
    static constexpr float HighestSurroundings = 1.5f;

    Views() = default;
    Views(const Camera& viewer, Vector3 sunDirection, int shadowMapSize);

    Pose eye;
    Matrix camera{1};

    /// Of length 1.
    Vector3 toSun;
    /// Covers the ground that the camera sees, and a margin. It moves in large steps of whole texels, so it stays the
    /// same for many pictures and the edges of shadows do not crawl.
    Matrix sun{1};
    /// Along a side of its map, with the margin.
    int sunTexels = 0;

    /// A square of ground around what the camera sees, which moves in large steps. z falls from 1 to -1 with height.
    Matrix above{1};
    /// In metres.
    float aboveSide = 0;
};

} // namespace Engine
