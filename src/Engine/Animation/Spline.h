#pragma once

#include "Engine/Core/Math.h"

#include <vector>

namespace Engine {

/// A Catmull-Rom spline through points, measured so that it can be walked at an even pace.
class Spline {
public:
    /// At least one point.
    explicit Spline(std::vector<Vector3> points);

    /// After that share of its length, from 0 to 1.
    Vector3 At(float share) const;

private:
    /// Point number `i` lies at `i`.
    Vector3 AtParameter(float parameter) const;

    std::vector<Vector3> _points;
    /// From the start to each sample.
    std::vector<float> _distances;
};

} // namespace Engine
