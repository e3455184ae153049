/*
 * Collects what graphics paint as quads in world space, grouped into parts, with a box around them
 * all. A painter carries one graphic's sheet and inherited state. Its Paint methods only choose
 * texels and a kind of quad, and all end in Add, which cuts, tints, zooms and masks before the
 * mesh takes the quad. A part must have begun before the first quad, for the mesh counts quads in
 * its last part.
 */
#include "Engine/Canvas/CanvasMesh.h"

#include "Engine/Canvas/CanvasElement.h"
#include "Engine/Canvas/LivePicture.h"
#include "Engine/Canvas/Sprite.h"
#include "Engine/Canvas/SpriteAtlas.h"

namespace Engine {

void CanvasMesh::Clear()
{
    _quads.clear();
    _parts.clear();
}

void CanvasMesh::Add(const CanvasQuad& quad)
{
    // The first quad starts the box afresh, as Clear leaves the old one.
    if (_quads.empty())
        _min = _max = quad.corner;
    const Vector3 none(0);
    // The sides may point to negative directions, so each adds to the minimum only where it is
    // below zero.
    _min = glm::min(_min, quad.corner + glm::min(quad.right, none) + glm::min(quad.up, none));
    _max = glm::max(_max, quad.corner + glm::max(quad.right, none) + glm::max(quad.up, none));
    _quads.push_back(quad);
    ++_parts.back().count;
}

// The largest rectangle of this shape that fits, in the middle. For a size of 50 x 50 in 200 x 100
// the room is 4 and 2; the smaller gives 100 x 100.
Rect FittedInto(const Rect& rect, Vector2 size)
{
    const Vector2 room = rect.Size() / size;
    const Vector2 half = size * std::min(room.x, room.y) / 2.f;
    return {rect.Center() - half, rect.Center() + half};
}

CanvasPainter::CanvasPainter(CanvasMesh& mesh, SpriteAtlas& sprites, const CanvasState& state, const Sheet& sheet)
    : _mesh(mesh), _sprites(sprites), _state(state), _sheet(sheet)
{
}

bool CanvasPainter::CanBeSeen() const
{
    return _state.tint.a > 0 && !_sheet.IsCollapsed() && !(_state.masked && _state.mask.IsEmpty());
}

// Turns the axes from right towards up: at 90 degrees the new right is the old up. The new painter
// starts without this one's cut and turn.
CanvasPainter CanvasPainter::MovedTo(Vector2 origin, float degrees) const
{
    const float cos = std::cos(glm::radians(degrees)), sin = std::sin(glm::radians(degrees));
    const Sheet moved{_sheet.ToWorld(origin), _sheet.right * cos + _sheet.up * sin,
                      _sheet.up * cos - _sheet.right * sin};
    return {_mesh, _sprites, _state, moved};
}

void CanvasPainter::CutToTurn(const Rect& rect, float share)
{
    _turnRect = rect;
    _turn = share;
}

void CanvasPainter::PaintSprite(const Rect& rect, const Sprite& sprite, const Rect& part, Color color)
{
    const SpriteAtlas::Place& place = _sprites.PlaceOf(sprite);
    const auto texel = [&](Vector2 pixel) {
        // Sprite pixels count y from below, the atlas from above: in a sprite 64 high, pixel row 0
        // lies 64 under the place's corner.
        return Vector2(place.corner) + Vector2(pixel.x, sprite.Size().y - pixel.y);
    };
    Add(rect, {texel(part.min), texel(part.max)}, color, CanvasQuad::Picture, static_cast<float>(place.page));
}

void CanvasPainter::PaintSolid(const Rect& rect, Color color)
{
    const Sprite& white = Sprite::White();
    // An empty part in the middle gives all corners the same texel, so no neighbour in the atlas
    // can bleed in.
    PaintSprite(rect, white, {white.Size() / 2.f, white.Size() / 2.f}, color);
}

void CanvasPainter::PaintLivePicture(const Rect& rect, const LivePicture& picture, Color color)
{
    const Vector2 upperLeft(picture.place.corner);
    // The minimum is the lower left, which lies at the larger y in the atlas.
    const Rect texels{upperLeft + Vector2(0, LivePicture::Side), upperLeft + Vector2(LivePicture::Side, 0)};
    Add(rect, texels, color, CanvasQuad::Picture, static_cast<float>(picture.place.page));
}

void CanvasPainter::PaintLetter(const Rect& rect, const Rect& texels, Color color, float growthInTexels)
{
    Add(rect, texels, color, CanvasQuad::Letter, growthInTexels);
}

void CanvasPainter::PaintLetterOutline(const Rect& rect, const Rect& texels, Color color, float widthInTexels)
{
    Add(rect, texels, color, CanvasQuad::LetterOutline, widthInTexels);
}

// Texels are taken by the share of the whole rectangle that is left, so a cut crops and does not
// squeeze: of 100 units cut to the left 50, the shares run from 0 to 0.5 and half the texels
// remain. What is empty or transparent adds no quad.
void CanvasPainter::Add(const Rect& whole, const Rect& texels, Color color, CanvasQuad::Kind kind, float detail)
{
    const Rect rect = _cut ? whole.Intersection(*_cut) : whole;
    if (rect.IsEmpty() || color.a <= 0)
        return;

    const Color& tint = _state.tint;
    CanvasQuad quad{
        .corner = _sheet.ToWorld(rect.min) * _state.zoom + _state.shift,
        .right = _sheet.right * (rect.Width() * _state.zoom),
        .up = _sheet.up * (rect.Height() * _state.zoom),
        .texels = {texels.At(whole.ShareOf(rect.min)), texels.At(whole.ShareOf(rect.max))},
        .color = {color.r * tint.r, color.g * tint.g, color.b * tint.b, color.a * tint.a},
        .look = {kind, detail, _state.greyed, _turn},
        .inTurn = Vector4(_turnRect.ShareOf(rect.min), _turnRect.ShareOf(rect.max)) - 0.5f,
    };
    if (!_state.masked || PlaceInMask(rect, quad))
        _mesh.Add(quad);
}

// False if nothing of it is inside: the rows of a long list cost the graphics card nothing.
bool CanvasPainter::PlaceInMask(const Rect& rect, CanvasQuad& quad) const
{
    if (_state.maskSheet.Around(_sheet, rect).Intersection(_state.mask).IsEmpty())
        return false;
    // Places are shares of the mask, so 0 to 1 is inside, whatever its size.
    const auto inMask = [&](Vector3 world) { return _state.mask.ShareOf(_state.maskSheet.ToLocal(world)); };
    // A corner and two sides are enough, for the shares change evenly across a flat quad, even a
    // turned one.
    quad.maskCorner = inMask(quad.corner);
    quad.maskSides = {inMask(quad.corner + quad.right) - quad.maskCorner,
                      inMask(quad.corner + quad.up) - quad.maskCorner};
    return true;
}

} // namespace Engine
