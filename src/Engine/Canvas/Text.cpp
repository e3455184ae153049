/*
 * Turns a string into painted letters in three steps: shaping it into glyphs, breaking it into
 * lines at a size that suits the rectangle, and walking a pen along them. The first two happen on
 * demand and are cached. `Reshape` drops both caches; a new rectangle size renews only the lines.
 * Measuring and painting share one layout, so whatever reads its lines has to call `Fitted` first.
 */
#include "Engine/Canvas/Text.h"

#include "Engine/Canvas/CanvasMesh.h"
#include "Engine/Canvas/Fonts.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Theme.h"
#include "Engine/Scene/SceneObject.h"

#include <fmt/core.h>

namespace Engine {

namespace {

// Smaller than this share of its size, a text had better stick out than be unreadable.
constexpr float SmallestShare = 0.25f;
constexpr float ShrinkStep = 0.96f;

// What accents and descenders need above and below a block of lines.
constexpr float Leading = TextLayout::LineHeight - TextLayout::CapitalHeight;

const Rect CaretShape{{-0.02f, -0.16f}, {0.06f, 0.88f}};

Rect Scaled(const Rect& rect, float size, Vector2 pen)
{
    return {pen + rect.min * size, pen + rect.max * size};
}

} // namespace

void Text::SetText(std::string_view text)
{
    if (_text == text)
        return;
    _text = text;
    Reshape();
}

void Text::SetReadsMarks(bool reads)
{
    _readsMarks = reads;
    Reshape();
}

void Text::SetStyle(std::string_view name)
{
    // Looked up before it is stored: should this throw, the label keeps the style it had.
    Theme::StyleOf(name);
    _style = name;
    Reshape();
}

float Text::FontSize() const
{
    return _size > 0 ? _size : Style().size;
}

void Text::SetFontSize(float size)
{
    // An infinite size stays infinite however often it is multiplied by `ShrinkStep`, so the loop
    // in `FitLines` might never end.
    if (!std::isfinite(size))
        throw std::invalid_argument(
            fmt::format("The font size of '{}' should be finite, but is {}", Object().Path(), size));
    if (std::exchange(_size, size) != size)
        Reshape();
}

float Text::ShownFontSize() const
{
    Fitted();
    return _shownSize;
}

void Text::SetAlignment(HorizontalAlignment horizontal, VerticalAlignment vertical)
{
    Change(_align, horizontal);
    Change(_verticalAlign, vertical);
}

void Text::SetWraps(bool wraps)
{
    _wraps = wraps;
    Reshape();
}

int Text::CharacterCount() const
{
    return static_cast<int>(Shaped().Letters().size());
}

int Text::LineCount() const
{
    return static_cast<int>(Fitted().Lines().size());
}

float Text::PreferredSize(int axis) const
{
    // Only the height of a wrapped text depends on the width it has. The layout counts in font
    // sizes: 200 units at size 40 are 5.
    const float width = axis == 1 && _wraps ? GetRectTransform().Size().x / FontSize() : INFINITY;
    TextLayout& layout = Shaped();
    layout.Wrap(width);
    // The lines are now broken for measuring, not for the rectangle, so `Fitted` has to set them
    // again before anything is painted.
    _fittedTo.reset();
    return FontSize() * (axis == 0 ? layout.Width() : layout.Height() + Leading);
}

void Text::OnCreated()
{
    Fonts::Current().OnChanged().Subscribe(*this, [this] { Reshape(); });
    // An unknown style is reported once, here, and not by everybody who measures it.
    SetStyle(std::exchange(_style, "body"));
    Graphic::OnCreated();
}

void Text::OnEnabled()
{
    Graphic::OnEnabled();
    Layout::Invalidate(Object());
}

Color Text::DefaultColor() const
{
    return Style().color;
}

const TextStyle& Text::Style() const
{
    return Theme::StyleOf(_style);
}

void Text::Reshape()
{
    _shaped = false;
    _fittedTo.reset();
    Redraw();
    // A label that does not run yet asks for its layout in `OnEnabled`.
    if (IsRunning())
        Layout::Invalidate(Object());
}

TextLayout& Text::Shaped() const
{
    if (!_shaped)
        _layout.SetText(_text, _readsMarks);
    _shaped = true;
    return _layout;
}

const TextLayout& Text::Fitted() const
{
    const Vector2 room = GetRectTransform().Size();
    // Compared at each call, so a resized rectangle needs no notice. After `Reshape` the optional
    // is empty and differs from every size.
    if (_fittedTo != room) {
        _shownSize = FitLines(room);
        _fittedTo = room;
    }
    return _layout;
}

float Text::FitLines(Vector2 room) const
{
    TextLayout& layout = Shaped();
    // Without shrinking, the smallest size is the full one: the clamp below returns just that, and
    // the loop ends after its first pass.
    const float smallest = FontSize() * (_shrinks ? SmallestShare : 1);
    // One line is never too high: it may reach out of a flat rectangle.
    const auto sizeThatFitsHeight = [&] {
        return layout.Lines().size() > 1 ? room.y / (layout.Height() + Leading / 2) : INFINITY;
    };

    if (!_wraps) {
        layout.Wrap(INFINITY);
        const float fitsWidth = layout.Width() > 0 ? room.x / layout.Width() : INFINITY;
        return std::clamp(std::min(fitsWidth, sizeThatFitsHeight()), smallest, FontSize());
    }
    // A smaller size may move the line breaks, so it cannot be computed as above and is tried step
    // by step. The last size above the limit is taken even if the text still does not fit, and the
    // layout keeps the lines for the size returned.
    for (float size = FontSize();; size *= ShrinkStep) {
        const bool wordsAreWhole = layout.Wrap(room.x / size);
        if ((wordsAreWhole && size <= sizeThatFitsHeight()) || size * ShrinkStep < smallest)
            return size;
    }
}

template <class Visit>
void Text::ForEachPlace(Visit visit) const
{
    const Rect rect = GetRectTransform().GetRect();
    const Vector2 before = ShareBefore(_align, _verticalAlign);
    const float spareHeight = rect.Height() - (_layout.Height() + Leading) * _shownSize;
    // Half the leading goes above the capitals and half below the last baseline. At size 100 in a
    // rectangle 116 high, the pen starts 21.9 above the top and drops by 116, so the capitals have
    // 21.9 free on both sides.
    Vector2 pen(0, rect.max.y - spareHeight * before.y + Leading / 2 * _shownSize);
    for (const TextLayout::Line& line : _layout.Lines()) {
        pen.x = rect.min.x + (rect.Width() - line.width * _shownSize) * before.x;
        pen.y -= TextLayout::LineHeight * _shownSize;
        for (size_t index = line.first; index < line.end; ++index) {
            visit(index, pen);
            pen.x += _layout.Letters()[index].advance * _shownSize;
        }
    }
    // The caret behind the last character needs this place; there is no letter at that index.
    visit(_layout.Letters().size(), pen);
}

template <class Visit>
void Text::ForEachVisibleLetter(Visit visit) const
{
    // Bounded by the letter count, which also keeps out the place after the last. Spaces use up
    // the count though they paint nothing.
    const size_t count = std::min<size_t>(std::max(_maxVisibleCharacters, 0), _layout.Letters().size());
    ForEachPlace([&](size_t index, Vector2 pen) {
        if (index >= count || !_layout.Letters()[index].glyph)
            return;
        const TextLayout::Letter& letter = _layout.Letters()[index];
        Fonts::Current().Prepare(*letter.glyph);
        visit(letter, Scaled(letter.glyph->rect, _shownSize, pen));
    });
}

void Text::Paint(CanvasPainter& painter)
{
    Fitted();
    const TextStyle& style = Style();
    const Color color = GetColor();
    // A marked letter keeps its own colour but fades with the label: 0.5 in a label of 0.5 gives
    // 0.25.
    const auto colorOf = [&](const TextLayout::Letter& letter) {
        return letter.color ? letter.color->WithAlpha(letter.color->a * color.a) : color;
    };

    const auto darkOf = [&](const TextLayout::Letter& letter) {
        return style.outlineColor.WithAlpha(colorOf(letter).a);
    };
    // Taken as a share of the style's size, not the shown one, so the outline shrinks together
    // with the letters.
    const float outline = style.outline / style.size * DistanceField::TexelsPerEm;

    // All outlines lie under all letters, or each would bite into its neighbour.
    if (_shadow != Vector2(0))
        ForEachVisibleLetter([&](const TextLayout::Letter& letter, const Rect& rect) {
            // A size of 1 only moves the rectangle; y grows upwards, hence the minus.
            painter.PaintLetter(Scaled(rect, 1, {_shadow.x, -_shadow.y}), letter.glyph->texels, darkOf(letter),
                                outline);
        });
    if (outline > 0)
        ForEachVisibleLetter([&](const TextLayout::Letter& letter, const Rect& rect) {
            painter.PaintLetterOutline(rect, letter.glyph->texels, darkOf(letter), outline);
        });
    ForEachVisibleLetter([&](const TextLayout::Letter& letter, const Rect& rect) {
        painter.PaintLetter(rect, letter.glyph->texels, colorOf(letter));
    });

    // Walks all places, not just visible letters, so the caret can also stand before a space or at
    // the end.
    if (_caret)
        ForEachPlace([&](size_t index, Vector2 pen) {
            if (index == _caret)
                painter.PaintSolid(Scaled(CaretShape, _shownSize, pen), color);
        });
}

} // namespace Engine
