#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/Layout.h"
#include "Engine/Canvas/TextLayout.h"

#include <climits>

namespace Engine {

struct TextStyle;

/// A label. It stands in the middle of its rectangle by the height of its capitals, and shrinks when it needs more room
/// than there is. Its style gives it size, colour and outline. It lets touches through unless told otherwise.
class Text final : public Graphic, public IHasPreferredSize {
public:
    Text() : Graphic(false) {}

    /// UTF-8. "<color=#RRGGBBAA>" colours what follows, up to "</color>".
    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);

    /// Switch it off for what a player has typed.
    void SetReadsMarks(bool reads);

    /// One of the `Theme`: "title", "button", "body".
    void SetStyle(std::string_view name);

    /// The size it would like, and the one it has after shrinking.
    float FontSize() const;
    void SetFontSize(float size);
    float ShownFontSize() const;

    void SetAlignment(HorizontalAlignment horizontal, VerticalAlignment vertical = VerticalAlignment::Middle);
    void SetWraps(bool wraps);

    /// Without the marks. Spaces and line breaks count.
    int CharacterCount() const;
    int LineCount() const;

    /// Hides the characters after so many. The others stay where they are.
    void SetMaxVisibleCharacters(int count) { Change(_maxVisibleCharacters, count); }

    /// The width without wrapping, and the height at the width that it has.
    Vector2 PreferredSize() const { return {PreferredSize(0), PreferredSize(1)}; }
    float PreferredSize(int axis) const override;

    /// Shows a caret before that character.
    void SetCaret(std::optional<size_t> index) { Change(_caret, index); }

private:
    void OnCreated() override;
    void OnEnabled() override;
    Color DefaultColor() const override;
    void Paint(CanvasPainter& painter) override;

    const TextStyle& Style() const;
    void Reshape();
    TextLayout& Shaped() const;
    /// Sets the lines for the rectangle that it has.
    const TextLayout& Fitted() const;
    float FitLines(Vector2 room) const;

    /// Calls `visit(index, pen)` for each character, and for the place after the last.
    template <class Visit>
    void ForEachPlace(Visit visit) const;
    template <class Visit>
    void ForEachVisibleLetter(Visit visit) const;

    std::string _text;
    std::string _style = "body";
    /// Zero for that of the style.
    float _size = 0;
    HorizontalAlignment _align = HorizontalAlignment::Center;
    VerticalAlignment _verticalAlign = VerticalAlignment::Middle;
    bool _wraps = false;
    bool _shrinks = true;
    bool _readsMarks = true;
    /// A copy in the outline's colour lies so far to the right and down.
    Vector2 _shadow;

    int _maxVisibleCharacters = INT_MAX;
    std::optional<size_t> _caret;

    mutable TextLayout _layout;
    mutable bool _shaped = false;
    /// The size of the rectangle for which the lines are set.
    mutable std::optional<Vector2> _fittedTo;
    mutable float _shownSize = 0;

    BOOST_DESCRIBE_CLASS(Text, (Graphic), (), (),
                         (_text, _style, _size, _align, _verticalAlign, _wraps, _shrinks, _readsMarks, _shadow))
};

} // namespace Engine
