/*
 * Decodes UTF-8 into letters with glyphs and colours, then groups them into lines by adding up
 * their advances. `SetText` does not touch the lines, so `Wrap` has to follow it before lines,
 * width or height are read. The lines are index ranges that together cover every letter, spaces
 * and line breaks included.
 */
#include "Engine/Canvas/TextLayout.h"

#include "Engine/Canvas/Fonts.h"
#include "Engine/Canvas/Utf8.h"
#include "Engine/Records/ColorDigits.h"

namespace Engine {

namespace {

constexpr char32_t ZeroWidthSpace = 0x200B;

bool IsSpace(char32_t character)
{
    return character == ' ' || character == '\t' || character == ZeroWidthSpace;
}

/// Chinese and Japanese have no spaces, and break between any two characters.
bool IsIdeographic(char32_t character)
{
    return (character >= 0x2E80 && character <= 0x9FFF) || (character >= 0xFF00 && character <= 0xFFEF);
}

bool NeverBeginsLine(char32_t character)
{
    return std::u32string_view(U".,!?:;)、。，！？：；）」』ー").find(character) != std::u32string_view::npos;
}

} // namespace

void TextLayout::SetText(std::string_view text, bool readsMarks)
{
    _letters.clear();
    _openMarks.clear();
    while (!text.empty())
        if (!readsMarks || !TakeMark(text))
            Append(Utf8::Take(text), _openMarks.empty() ? std::nullopt : std::optional(_openMarks.back()));
}

bool TextLayout::TakeMark(std::string_view& text)
{
    constexpr std::string_view Open = "<color=", Close = "</color>";
    if (text.starts_with(Close)) {
        text.remove_prefix(Close.size());
        // A closing mark with nothing open is swallowed as well.
        if (!_openMarks.empty())
            _openMarks.pop_back();
        return true;
    }
    const size_t end = text.starts_with(Open) ? text.find('>') : text.npos;
    const auto color = end == text.npos ? std::nullopt : ColorFromDigits(text.substr(Open.size(), end - Open.size()));
    // The text is still untouched here, so the caller takes the "<" as an ordinary character and
    // the faulty mark is shown.
    if (!color)
        return false;
    _openMarks.push_back(*color);
    text.remove_prefix(end + 1);
    return true;
}

void TextLayout::Append(char32_t character, std::optional<Color> color)
{
    if (character == ' ' || character == '\t')
        return _letters.push_back({character, nullptr, Fonts::Current().GlyphOf(' ').advance});
    if (character < ' ' || character == ZeroWidthSpace)
        return _letters.push_back({character, nullptr, 0});

    Glyph& glyph = Fonts::Current().GlyphOf(character);
    // The kerning of a pair is known only once its second letter comes, and is added to the first.
    // Letters from different faces get none.
    if (const Glyph* before = _letters.empty() ? nullptr : _letters.back().glyph; before && before->face == glyph.face)
        _letters.back().advance += glyph.face->Kerning(before->index, glyph.index);
    _letters.push_back({character, &glyph, glyph.advance, color});
}

bool TextLayout::MayBreakBefore(size_t index) const
{
    // Needs an index of at least 1, which `Wrap` ensures with `next > first`.
    const char32_t before = _letters[index - 1].character;
    const char32_t after = _letters[index].character;
    // A run of spaces stays whole at the end of the line before.
    if (IsSpace(after) || NeverBeginsLine(after))
        return false;
    // "well-known" may break after its hyphen, but "-5" may not: there the hyphen follows no
    // visible letter.
    const bool afterHyphen = before == '-' && index > 1 && _letters[index - 2].glyph;
    return IsSpace(before) || afterHyphen || IsIdeographic(before) || IsIdeographic(after);
}

bool TextLayout::Wrap(float width)
{
    // A text that was given just its preferred width must not wrap over a rounding error.
    constexpr float Tolerance = 0.001f;
    _lines.clear();
    bool wordsAreWhole = true;
    size_t first = 0, lastBreak = 0, next = 0;
    float pen = 0;
    const auto endLine = [&](size_t end) {
        AddLine(first, end);
        // Goes back to the break, so that the letters after it are measured again on the new line.
        first = lastBreak = next = end;
        pen = 0;
    };

    while (next < _letters.size()) {
        const Letter& letter = _letters[next];
        if (next > first && MayBreakBefore(next))
            lastBreak = next;
        pen += letter.advance;
        if (letter.character == '\n') {
            endLine(next + 1);
        } else if (letter.glyph && next > first && pen > width + Tolerance) {
            // With no break since the line began, the word is cut before this letter. As `next >
            // first` holds, each line keeps at least one letter, and the loop advances even at a
            // width of zero.
            wordsAreWhole &= lastBreak > first;
            endLine(lastBreak > first ? lastBreak : next);
        } else {
            ++next;
        }
    }
    // Runs for an empty text too, so there is at least one line, which `Width` and `Height` rely
    // on.
    endLine(next);
    return wordsAreWhole;
}

void TextLayout::AddLine(size_t first, size_t end)
{
    float pen = 0, width = 0;
    for (size_t i = first; i < end; ++i) {
        pen += _letters[i].advance;
        if (_letters[i].glyph)
            width = pen;
    }
    _lines.push_back({first, end, width});
}

float TextLayout::Width() const
{
    return std::ranges::max(_lines, {}, &Line::width).width;
}

} // namespace Engine
