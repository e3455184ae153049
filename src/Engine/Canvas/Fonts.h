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

    Fonts();

    /// Named as for `FontFace`, and asked in their order. Throws, and changes nothing, if one can't be opened.
    std::vector<std::string> Fallbacks() const;
    void SetFallbacks(const std::vector<std::string>& names);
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
    FontFace& FaceNamed(const std::string& name);
    FontFace& FaceFor(char32_t character);
    DistanceField FieldOf(const Glyph& glyph);

    std::map<std::string, FontFace> _faces;
    /// The main font first.
    std::vector<FontFace*> _order;
    std::map<std::pair<const FontFace*, char32_t>, Glyph> _glyphs;
    std::unordered_map<char32_t, Glyph*> _chosen;
    Subject<> _onChanged{*this};

    std::optional<BakedGlyphs> _baked;
    ShelfPacker _packer;
    std::vector<uint8_t> _atlas;
    std::pair<int, int> _changedRows;
};

} // namespace Engine
