/*
 * Takes the six planes of a view from its matrix and tests boxes against them. The planes are not
 * normalised, which is enough because only the sign of a distance is used.
 */
#include "Engine/Render/Frustum.h"

#include <algorithm>

namespace Engine {

Frustum::Frustum(const Matrix& worldToClip)
{
    const Matrix rows = glm::transpose(worldToClip);
    for (int axis = 0; axis < 3; ++axis) {
        // Inside means -w <= x <= w in clip space, which gives the planes w + x >= 0 and w - x >=
        // 0; y and z work alike.
        _planes[2 * axis] = rows[3] + rows[axis];
        _planes[2 * axis + 1] = rows[3] - rows[axis];
    }
}

bool Frustum::Touches(const Bounds& box) const
{
    return std::ranges::all_of(_planes, [&](const Vector4& plane) {
        const Vector3 normal(plane);
        // Half the size along the absolute normal reaches the corner that is farthest inward. If
        // even that one is outside, so is the whole box.
        return glm::dot(normal, box.center) + glm::dot(glm::abs(normal), box.size) / 2 + plane.w >= 0;
    });
}

} // namespace Engine
