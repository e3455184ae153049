/*
 * Projects a volume's three half edges onto the ground, lays the rectangle's axis along the
 * longest, and adds up how far each reaches along and across it.
 */
#include "Engine/Physics/Footprint.h"

namespace Engine {

Footprint Footprint::Of(const Volume& volume)
{
    const Bounds bounds = volume.GetBounds();
    Footprint footprint{
        .center = FromAbove(volume.center), .radius = volume.radius, .bottom = bounds.Min().y, .top = bounds.Max().y};

    const glm::mat3 axes = glm::mat3_cast(volume.rotation);
    Vector2 edges[3];
    float longest = 0;
    for (int i = 0; i < 3; ++i) {
        edges[i] = FromAbove(axes[i]) * volume.halfSize[i];
        // A sphere has no edges, so nothing is divided by zero and the default axis stays.
        if (const float length = glm::length(edges[i]); length > longest) {
            longest = length;
            footprint.axis = edges[i] / length;
        }
    }
    for (const Vector2& edge : edges)
        footprint.halfSize +=
            glm::abs(Vector2(glm::dot(edge, footprint.axis), glm::dot(edge, RightOf(footprint.axis))));
    return footprint;
}

} // namespace Engine
