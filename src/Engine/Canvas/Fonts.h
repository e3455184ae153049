#pragma once

#include "Engine/Canvas/BakedGlyphs.h"
#include "Engine/Canvas/Rect.h"
#include "Engine/Canvas/ShelfPacker.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"

#include <unordered_map>

namespace Engine {

/// A character in the font that shows it. Lengths are shares of the font's size.
struct Glyph {
    /// Null from a change of the fallbacks until the glyph is asked for again.
    FontFace* face = nullptr;
    uint32_t index = 0;
    char32_t character = 0;
    float advance = 0;

    /// These two are known after `Fonts::Prepare`: where it is drawn from the pen, and its texels in the atlas.
    Rect rect;
    Rect texels;
    bool prepared = false;
};

/// The main font, those that stand in for the characters it lacks, and the one atlas of all glyphs that were drawn.
/// `CanvasSystem` makes it.
class Fonts final : public System<Fonts> {
public:
    static constexpr int AtlasWidth = 2048;

    using Faces = std::vector<std::shared_ptr<FontFace>>;

    Fonts();

    /// Named as for `FontFace`. A font is in memory once, for as long as anybody holds it. Throws if it can't be
    /// opened.
    std::shared_ptr<FontFace> Load(const std::string& name);

    /// Those that are asked, in their order, for what a font lacks. At first there are none.
    const Faces& FallbacksOf(const FontFace& font) { return _fallbacks[font.Name()]; }
    void SetFallbacks(const FontFace& font, Faces fallbacks);
    const Subject<>& OnChanged() const { return _onChanged; }

    /// The main font's empty box if no font has it. The glyph lasts as long as the fonts.
    Glyph& GlyphOf(char32_t character);

    /// Brings it into the atlas. Measuring does not need that.
    void Prepare(Glyph& glyph);

    /// One byte a texel, rows from the top. It only ever gains glyphs and rows.
    const std::vector<uint8_t>& Atlas() const { return _atlas; }

    /// The rows that were written since the last call: the first, and the one after the last.
    std::pair<int, int> TakeChangedRows() { return std::exchange(_changedRows, {}); }

private:
    FontFace& FaceFor(char32_t character);
    DistanceField FieldOf(const Glyph& glyph);

    std::shared_ptr<FontFace> _main = std::make_shared<FontFace>(FontFace::Main);
    // All three by the font's name.
    std::map<std::string, std::weak_ptr<FontFace>> _loaded{{FontFace::Main, _main}};
    std::map<std::string, Faces> _fallbacks;
    std::map<std::pair<std::string, char32_t>, Glyph> _glyphs;

    std::unordered_map<char32_t, Glyph*> _chosen;
    Subject<> _onChanged{*this};

    std::optional<BakedGlyphs> _baked;
    ShelfPacker _packer;
    std::vector<uint8_t> _atlas;
    std::pair<int, int> _changedRows;
};

} // namespace Engine
