#pragma once

#include "Engine/Canvas/Graphic.h"

namespace Engine {

class Sprite;

/// From where an image fills up. The two turns begin at the top.
enum class ImageFill { FromLeft, FromRight, FromBottom, FromTop, Clockwise, Counterclockwise };
BOOST_DESCRIBE_ENUM(ImageFill, FromLeft, FromRight, FromBottom, FromTop, Clockwise, Counterclockwise)

/// A sprite in a rectangle, multiplied by a colour; without a sprite, the plain colour. It catches touches unless told
/// otherwise.
///
/// A sprite with a border is cut in nine: its corners keep their size, or shrink evenly if there is too little room.
class Image final : public Graphic {
public:
    Image() : Graphic(true) {}

    /// Its name in the content: "sprites/icons/Gem.png". Empty for none. Throws if there is no such picture.
    const std::string& SpritePath() const { return _sprite; }
    void SetSprite(std::string_view path);

    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { Change(_fillAmount, Clamp01(amount)); }

    /// In tiles. As it grows, they drift left and down.
    Vector2 TileOffset() const { return _tileOffset; }
    void SetTileOffset(Vector2 offset) { Change(_tileOffset, offset); }

private:
    void OnCreated() override;
    void Paint(CanvasPainter& painter) override;

    Rect FilledPart(const Rect& rect) const;
    void PaintSlices(CanvasPainter& painter, const Rect& rect) const;
    void PaintTiles(CanvasPainter& painter, const Rect& rect) const;

    std::string _sprite;
    ImageFill _fill = ImageFill::FromLeft;
    float _fillAmount = 1;
    /// As large as fits without distortion, in the middle.
    bool _keepsAspect = false;
    /// Repeats the sprite at its own size.
    bool _tiled = false;
    Vector2 _tileOffset;

    const Sprite* _loaded = nullptr;

    BOOST_DESCRIBE_CLASS(Image, (Graphic), (), (), (_sprite, _fill, _fillAmount, _keepsAspect, _tiled, _tileOffset))
};

} // namespace Engine
