#pragma once

#include "Engine/Canvas/Rect.h"

#include <compare>
#include <span>
#include <vector>

namespace Engine {

class Sprite;
class SpriteAtlas;
struct CanvasState;
struct LivePicture;

struct DrawOrder {
    int layer = 0;
    int order = 0;

    auto operator<=>(const DrawOrder&) const = default;
};

/// All that a canvas shows is made of these, in the form that its shader reads.
struct CanvasQuad {
    enum Kind { Picture, Letter, LetterOutline };

    /// The lower left corner and the two sides from there, in the world.
    Vector3 corner;
    Vector3 right;
    Vector3 up;
    /// The lower left and the upper right corner in the atlas, in texels from its upper left.
    Vector4 texels;
    Color color;
    /// The kind; the page of the sprite atlas, or how far a letter grows, in texels; 1 if greyed; the share of a full
    /// turn that is shown, clockwise from the top, or counterclockwise if negative.
    Vector4 look;
    /// The same corner and sides in the mask, whose inside reaches from 0 to 1.
    Vector2 maskCorner{0.5f};
    Vector4 maskSides;
    /// The lower left and the upper right corner, seen from the middle of the turn.
    Vector4 inTurn;
};

/// The quads of one root canvas, in parts that each have their own place in the order of drawing.
class CanvasMesh {
public:
    struct Part {
        DrawOrder order;
        size_t first = 0;
        size_t count = 0;
    };

    void Clear();
    void BeginPart(DrawOrder order) { _parts.push_back({order, _quads.size()}); }
    void Add(const CanvasQuad& quad);

    const std::vector<Part>& Parts() const { return _parts; }
    std::span<const CanvasQuad> QuadsOf(const Part& part) const { return {_quads.data() + part.first, part.count}; }
    Bounds GetBounds() const { return Bounds::Between(_min, _max); }

private:
    std::vector<CanvasQuad> _quads;
    std::vector<Part> _parts;
    Vector3 _min;
    Vector3 _max;
};

/// The largest rectangle of that shape in the middle of another.
Rect FittedInto(const Rect& rect, Vector2 size);

/// What a graphic paints with. Rectangles are in the graphic's own space.
class CanvasPainter {
public:
    CanvasPainter(CanvasMesh& mesh, SpriteAtlas& sprites, const CanvasState& state, const Sheet& sheet);

    bool CanBeSeen() const;

    /// One whose space has its origin at that point of ours, and is turned counterclockwise by so many degrees.
    CanvasPainter MovedTo(Vector2 origin, float degrees) const;

    /// From now on only what lies inside is shown.
    void CutTo(const Rect& rect) { _cut = rect; }

    /// From now on only this share of a turn about the rectangle's middle is shown. See `CanvasQuad::look`.
    void CutToTurn(const Rect& rect, float share);

    /// `part` is in the sprite's pixels, from its lower left.
    void PaintSprite(const Rect& rect, const Sprite& sprite, const Rect& part, Color color);
    void PaintSolid(const Rect& rect, Color color);
    void PaintLivePicture(const Rect& rect, const LivePicture& picture, Color color);

    /// `texels` are those of the glyph atlas.
    void PaintLetter(const Rect& rect, const Rect& texels, Color color, float growthInTexels = 0);
    void PaintLetterOutline(const Rect& rect, const Rect& texels, Color color, float widthInTexels);

private:
    void Add(const Rect& whole, const Rect& texels, Color color, CanvasQuad::Kind kind, float detail);
    bool PlaceInMask(const Rect& rect, CanvasQuad& quad) const;

    CanvasMesh& _mesh;
    SpriteAtlas& _sprites;
    const CanvasState& _state;
    Sheet _sheet;
    std::optional<Rect> _cut;
    Rect _turnRect{Vector2(0), Vector2(1)};
    float _turn = 1;
};

} // namespace Engine
