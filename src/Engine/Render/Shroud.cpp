/*
 * Raises the box by half its height, so that it stands on its object's origin.
 */
#include "Engine/Render/Shroud.h"

#include "Engine/Scene/SceneObject.h"

namespace Engine {

Bounds Shroud::WorldBounds() const
{
    return Bounds{Axis::Up * _size.y / 2.f, _size}.Transformed(Object().LocalToWorld());
}

} // namespace Engine
