#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace Engine {

/// A glyph as distances to its edge: 128 on the edge, more inside. Rows go from the top.
struct DistanceField {
    /// The texels of the font's size, and how many of them the field reaches beyond the edge.
    static constexpr int TexelsPerEm = 64;
    static constexpr int Spread = 11;

    /// `left` and `top` lead from the pen on the baseline to the upper left corner, y up.
    struct Box {
        int32_t left = 0;
        int32_t top = 0;
        int32_t width = 0;
        int32_t height = 0;
    };

    Box box;
    std::string distances;
};

/// One font file, opened when it is first asked. Lengths are shares of the font's size.
class FontFace {
public:
    /// The one that texts are set in.
    static constexpr const char* Main = "lato/Lato-Black.ttf";

    /// A file of the content, "fonts/Title.ttf", or of the system's fonts, "noto/NotoSans-Bold.ttf".
    explicit FontFace(std::string name) : _name(std::move(name)) {}

    const std::string& Name() const { return _name; }

    /// Throws if the file is missing or no font. All others open it too.
    void Open();

    /// Zero if it has none for that character.
    uint32_t GlyphOf(char32_t character);
    float Advance(uint32_t glyph);
    float Kerning(uint32_t left, uint32_t right);

    /// Takes about a millisecond.
    DistanceField Render(uint32_t glyph);

private:
    struct Closer {
        void operator()(FT_LibraryRec_* library) const;
    };

    FT_FaceRec_& Face();

    std::string _name;
    std::unique_ptr<FT_LibraryRec_, Closer> _library;
    /// Belongs to the library.
    FT_FaceRec_* _face = nullptr;
};

} // namespace Engine
