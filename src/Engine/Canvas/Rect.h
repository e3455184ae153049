#pragma once

#include "Engine/Core/Math.h"

#include <optional>

namespace Engine {

/// A rectangle along the axes, from its lower left to its upper right corner.
struct Rect {
    Vector2 min;
    Vector2 max;

    Vector2 Size() const { return max - min; }
    float Width() const { return max.x - min.x; }
    float Height() const { return max.y - min.y; }
    Vector2 Center() const { return (min + max) / 2.f; }

    /// (0, 0) is the lower left corner, (1, 1) the upper right.
    Vector2 At(Vector2 share) const { return min + Size() * share; }
    Vector2 ShareOf(Vector2 point) const { return (point - min) / Size(); }

    bool IsEmpty() const { return !(min.x < max.x && min.y < max.y); }
    bool Contains(Vector2 point) const
    {
        return point.x >= min.x && point.x < max.x && point.y >= min.y && point.y < max.y;
    }
    Rect Intersection(const Rect& other) const { return {glm::max(min, other.min), glm::min(max, other.max)}; }

    /// How much of it the other covers, from 0 to 1.
    float ShareCovered(const Rect& by) const
    {
        const Rect covered = Intersection(by);
        return covered.IsEmpty() ? 0 : covered.Width() * covered.Height() / (Width() * Height());
    }

    /// Smaller by so much on the left, at the top, on the right and at the bottom.
    Rect Inset(Vector4 sides) const { return {min + Vector2(sides[0], sides[3]), max - Vector2(sides[2], sides[1])}; }

    bool operator==(const Rect&) const = default;
};

/// The plane of an element, in the world. Unlike a matrix, it has a way back even if z is scaled to nothing.
struct Sheet {
    Vector3 origin;
    Vector3 right{1, 0, 0};
    Vector3 up{0, 1, 0};

    static Sheet Of(const Matrix& matrix) { return {Vector3(matrix[3]), Vector3(matrix[0]), Vector3(matrix[1])}; }

    /// Scaled to a line or a point. Nothing can be converted into it.
    bool IsCollapsed() const;

    Vector3 ToWorld(Vector2 local) const { return origin + right * local.x + up * local.y; }
    Vector2 ToLocal(Vector3 world) const;

    /// The rectangle of this sheet that holds one of another.
    Rect Around(const Sheet& other, const Rect& rect) const;

    /// Where a ray meets it.
    std::optional<Vector2> Meet(Vector3 from, Vector3 direction) const;
};

} // namespace Engine
