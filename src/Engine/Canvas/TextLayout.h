#pragma once

#include "Engine/Core/Math.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

struct Glyph;

/// The characters of a text, set in lines. Lengths are shares of the font's size.
class TextLayout {
public:
    static constexpr float LineHeight = 1.16f;
    static constexpr float CapitalHeight = 0.722f;

    struct Letter {
        char32_t character;
        /// Null for what has no shape: spaces and line breaks.
        Glyph* glyph;
        /// With the kerning towards the next.
        float advance;
        /// Inside a colour mark.
        std::optional<Color> color;
    };

    struct Line {
        size_t first;
        size_t end;
        /// Without the spaces at its end.
        float width;
    };

    /// With `readsMarks`, "<color=#RRGGBB>" or "<color=#RRGGBBAA>" holds until "</color>". Anything else is shown.
    void SetText(std::string_view text, bool readsMarks);

    /// Starts a new line at every line break, and where one would be wider than this. Returns whether all words stayed
    /// whole.
    bool Wrap(float width);

    const std::vector<Letter>& Letters() const { return _letters; }
    const std::vector<Line>& Lines() const { return _lines; }
    float Width() const;

    /// From the top of the first line's capitals to the last baseline.
    float Height() const { return static_cast<float>(_lines.size() - 1) * LineHeight + CapitalHeight; }

private:
    void Append(char32_t character, std::optional<Color> color);
    bool TakeMark(std::string_view& text);
    bool MayBreakBefore(size_t index) const;
    void AddLine(size_t first, size_t end);

    std::vector<Letter> _letters;
    std::vector<Line> _lines;
    std::vector<Color> _openMarks;
};

} // namespace Engine
