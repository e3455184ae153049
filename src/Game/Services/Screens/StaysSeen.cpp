/*
 * Tells which part of the screen an object covers. One on a canvas has a rect of its own; for one
 * in the world, the eight corners of a box around it are projected.
 */
#include "Game/Services/Screens/StaysSeen.h"

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"

#include <limits>

namespace Game {

// Null if none walks; if several do, the last one visited is taken.
const StaysSeen* StaysSeen::WalkerOrNull()
{
    const StaysSeen* walker = nullptr;
    Roster<StaysSeen>::ForEach([&](const StaysSeen& seen) {
        if (seen._walks)
            walker = &seen;
    });
    return walker;
}

Rect StaysSeen::ScreenRect() const
{
    if (const auto* rect = Object().GetComponentOrNull<RectTransform>())
        return rect->ScreenRect();

    // Starts inside out, so that the first corner sets all the bounds.
    constexpr float Far = std::numeric_limits<float>::max();
    Rect seen{Vector2(Far), Vector2(-Far)};
    const Camera& camera = Camera::Main();
    for (int corner = 0; corner < 8; ++corner) {
        // Each bit of the number picks a side: corner 5, binary 101, gives (0.5, -0.5, 0.5).
        const Vector3 side((corner & 1) - 0.5f, ((corner >> 1) & 1) - 0.5f, (corner >> 2) - 0.5f);
        const Vector3 point = camera.WorldToScreenPoint(Object().Position() + _center + _size * side);
        // A corner behind the camera has no usable pixel, so the whole box then counts as an empty
        // rect.
        if (point.z <= 0)
            return {};
        seen.min = glm::min(seen.min, Vector2(point));
        seen.max = glm::max(seen.max, Vector2(point));
    }
    return seen;
}

} // namespace Game
