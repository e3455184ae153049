/*
 * Adds one quad to the draw list, spanned by two half sides that come from the object if it lies,
 * or from the camera if it faces that.
 */
#include "Engine/Render/QuadView.h"

#include "Engine/Render/DrawList.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void QuadView::AddTo(DrawList& list) const
{
    const SceneObject& object = Object();
    const bool lies = _facing == Facing::Up;
    const Vector3 center = object.Position(), scale = object.Scale();
    const Vector3 x = (lies ? object.Right() : list.Eye().rotation * Axis::Right) * scale.x * _size.x / 2.f;
    const Vector3 y = (lies ? object.Forward() * scale.z : list.Eye().rotation * Axis::Up * scale.y) * _size.y / 2.f;
    // The summed absolute half sides reach every corner; doubled, they are the full extent of the
    // box.
    if (!list.Sees({center, (glm::abs(x) + glm::abs(y)) * 2.f}))
        return;
    const Texture& texture = _picture ? *_picture : Texture::White();
    SpriteBatches& sprites = lies ? list.SpritesOnFloor(center.y, texture) : list.SpritesAt(center, texture);
    sprites.AddQuad({center - x - y, center + x - y, center + x + y, center - x + y}, _color);
}

} // namespace Engine
