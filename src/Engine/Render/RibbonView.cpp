/*
 * Turns a path into a row of flat, textured quads. SetPoints drops a point that coincides, once
 * flattened, with the last one kept, so AddTo can normalize the direction of each stretch. AddTo
 * walks from the end of the path to its start, and hands the picture coordinate on from quad to
 * quad.
 */
#include "Engine/Render/RibbonView.h"

#include "Engine/Core/Clock.h"
#include "Engine/Render/DrawList.h"

namespace Engine {

void RibbonView::SetPoints(std::span<const Vector3> points)
{
    _points.clear();
    for (const Vector3& point : points)
        if (_points.empty() || !Approximately(Flat(point), Flat(_points.back())))
            _points.push_back(point);
}

void RibbonView::AddTo(DrawList& list) const
{
    if (_points.size() < 2 || _width <= 0)
        return;
    const Texture* texture = _picture ? _picture : &Texture::White();
    SpriteBatches& sprites = list.SpritesOnFloor(_points[0].y, {.texture = texture, .repeats = true});
    const float pictureLength = _width * static_cast<float>(texture->Height()) / static_cast<float>(texture->Width());
    // Whole repeats look alike, so only the fraction counts: after 3 seconds at 1 metre a second,
    // pictures 2 metres long have moved by 1.5, and top is -0.5.
    float top = -static_cast<float>(std::fmod(Clock::GameTime() * _flowSpeed / pictureLength, 1));
    // Each stretch is a rectangle of its own: mitred corners would shear the pictures all along it.
    for (size_t i = _points.size() - 1; i > 0; --i) {
        const Vector3 from = _points[i - 1], to = _points[i];
        const Vector3 side = glm::cross(Axis::Up, Normalized(Flat(to - from))) * (_width / 2);
        const float bottom = top - glm::distance(from, to) / pictureLength;
        sprites.AddQuad({from - side, from + side, to + side, to - side}, _color, false, bottom, top);
        top = bottom;
    }
}

} // namespace Engine
