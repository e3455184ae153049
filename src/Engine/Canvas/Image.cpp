/*
 * Paints a sprite, or a plain colour where there is none, into the object's rectangle. `Paint` may
 * narrow the rectangle to the sprite's proportions, then cuts the painter to the filled part, then
 * paints solid, tiled, in nine slices or whole. Tiling wins over a border. `_sprite` holds the
 * path and `_loaded` the picture found for it.
 */
#include "Engine/Canvas/Image.h"

#include "Engine/Canvas/CanvasMesh.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Sprite.h"

namespace Engine {

namespace {

/// One of the nine parts into which `inner` divides `outer`.
Rect Slice(const Rect& outer, const Rect& inner, int column, int row)
{
    const std::array cuts{outer.min, inner.min, inner.max, outer.max};
    return {{cuts[column].x, cuts[row].y}, {cuts[column + 1].x, cuts[row + 1].y}};
}

} // namespace

void Image::SetSprite(std::string_view path)
{
    // The lookup comes before `_sprite` is written, so a path that throws leaves both fields as
    // they were.
    Change(_loaded, path.empty() ? nullptr : &Sprite::Get(path));
    _sprite = path;
}

void Image::OnCreated()
{
    if (!_sprite.empty())
        _loaded = &Sprite::Get(_sprite);
    Graphic::OnCreated();
}

void Image::Paint(CanvasPainter& painter)
{
    Rect rect = GetRectTransform().GetRect();
    if (rect.IsEmpty() || _fillAmount <= 0)
        return;
    if (_loaded && _keepsAspect)
        rect = FittedInto(rect, _loaded->Size());

    painter.CutTo(FilledPart(rect));
    if (_fill == ImageFill::Clockwise || _fill == ImageFill::Counterclockwise)
        painter.CutToTurn(rect, _fill == ImageFill::Clockwise ? _fillAmount : -_fillAmount);

    if (!_loaded)
        painter.PaintSolid(rect, GetColor());
    else if (_tiled)
        PaintTiles(painter, rect);
    else if (_loaded->Border() != Vector4(0))
        PaintSlices(painter, rect);
    else
        painter.PaintSprite(rect, *_loaded, {Vector2(0), _loaded->Size()}, GetColor());
}

Rect Image::FilledPart(const Rect& rect) const
{
    // A quarter of a width of 200 leaves a gap of 150, so `FromLeft` keeps the left 50. The two
    // turns keep the whole rectangle here.
    const Vector2 gap = rect.Size() * (1 - _fillAmount);
    switch (_fill) {
    case ImageFill::FromLeft: return rect.Inset({0, 0, gap.x, 0});
    case ImageFill::FromRight: return rect.Inset({gap.x, 0, 0, 0});
    case ImageFill::FromBottom: return rect.Inset({0, gap.y, 0, 0});
    case ImageFill::FromTop: return rect.Inset({0, 0, 0, gap.y});
    default: return rect;
    }
}

void Image::PaintSlices(CanvasPainter& painter, const Rect& rect) const
{
    const Vector4 border = _loaded->Border();
    // Below 1, the borders do not fit and shrink: 20 and 20 in a width of 30 give 0.75, thus 15
    // each. The smaller ratio serves both axes, so corners keep their proportions. The floor of 1
    // prevents a division by zero.
    const Vector2 room = rect.Size() / glm::max(Vector2(border[0] + border[2], border[1] + border[3]), 1.f);
    const Rect middle = rect.Inset(border * std::min({1.f, room.x, room.y}));
    const Rect pixels{Vector2(0), _loaded->Size()};
    const Rect middlePixels = pixels.Inset(border);
    const Color color = GetColor();
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            painter.PaintSprite(Slice(rect, middle, column, row), *_loaded, Slice(pixels, middlePixels, column, row),
                                color);
}

void Image::PaintTiles(CanvasPainter& painter, const Rect& rect) const
{
    const Vector2 size = _loaded->Size();
    // Starts up to one tile early: an offset of 0.25 with tiles of 100 begins 25 before the edge,
    // and a width of 300 then takes 4 columns. The cut made in `Paint` has to trim the overhang.
    const Vector2 first = rect.min - glm::fract(_tileOffset) * size;
    const glm::ivec2 count(glm::ceil((rect.max - first) / size));
    for (int row = 0; row < count.y; ++row) {
        for (int column = 0; column < count.x; ++column) {
            const Rect tile{first + Vector2(column, row) * size, first + Vector2(column + 1, row + 1) * size};
            painter.PaintSprite(tile, *_loaded, {Vector2(0), size}, GetColor());
        }
    }
}

} // namespace Engine
