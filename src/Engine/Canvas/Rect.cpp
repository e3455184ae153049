/*
 * Converts points, rectangles and rays into a sheet's own coordinates by way of the cross product
 * of its edges, which need be neither of unit length nor at right angles.
 */
#include "Engine/Canvas/Rect.h"

namespace Engine {

bool Sheet::IsCollapsed() const
{
    return SquaredLength(glm::cross(right, up)) < 1e-24f;
}

Vector2 Sheet::ToLocal(Vector3 world) const
{
    const Vector3 normal = glm::cross(right, up);
    const Vector3 offset = world - origin;
    return Vector2(glm::dot(glm::cross(offset, up), normal), glm::dot(glm::cross(right, offset), normal)) /
           SquaredLength(normal);
}

Rect Sheet::Around(const Sheet& other, const Rect& rect) const
{
    const Vector2 first = ToLocal(other.ToWorld(rect.min));
    Rect around{first, first};
    // On a turned sheet any corner may be the outermost, so all four are taken in.
    for (const Vector2& share : {Vector2(1, 0), Vector2(0, 1), Vector2(1, 1)}) {
        const Vector2 corner = ToLocal(other.ToWorld(rect.At(share)));
        around = {glm::min(around.min, corner), glm::max(around.max, corner)};
    }
    return around;
}

std::optional<Vector2> Sheet::Meet(Vector3 from, Vector3 direction) const
{
    const Vector3 normal = glm::cross(right, up);
    const float approach = glm::dot(direction, normal);
    // An approach of 0 means that the ray runs along the plane, and would be divided by below.
    if (IsCollapsed() || approach == 0)
        return std::nullopt;
    return ToLocal(from + direction * (glm::dot(origin - from, normal) / approach));
}

} // namespace Engine
