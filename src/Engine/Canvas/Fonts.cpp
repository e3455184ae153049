/*
 * Chooses a font for a character and brings glyphs into a shared atlas. GlyphOf finds and measures
 * the glyph; Prepare later gets its field, baked or rendered, and fills in its place. `_glyphs`
 * owns the glyphs and outlasts a change of fallbacks, while `_chosen` merely points into it and is
 * rebuilt.
 */
#include "Engine/Canvas/Fonts.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"

#include <bit>

namespace Engine {

namespace {

// Room for about 2,000 ideographs, or several times as many letters.
constexpr int TallestAtlas = 8192;

} // namespace

Fonts::Fonts() : _packer({AtlasWidth, TallestAtlas}) {}

std::shared_ptr<FontFace> Fonts::Load(const std::string& name)
{
    std::shared_ptr<FontFace> face = _loaded[name].lock();
    if (!face)
        face = std::make_shared<FontFace>(name);
    face->Open();
    _loaded[name] = face;
    return face;
}

void Fonts::SetFallbacks(const FontFace& font, Faces fallbacks)
{
    _fallbacks[font.Name()] = std::move(fallbacks);
    // The old fallbacks may be gone by now, so no glyph keeps its pointer. The glyphs themselves
    // stay, as others may refer to them.
    for (auto& [key, glyph] : _glyphs)
        glyph.face = nullptr;
    _chosen.clear();
    _onChanged.Emit();
}

FontFace& Fonts::FaceFor(char32_t character)
{
    if (_main->GlyphOf(character) == 0)
        for (const auto& fallback : FallbacksOf(*_main))
            if (fallback->GlyphOf(character) != 0)
                return *fallback;
    return *_main;
}

Glyph& Fonts::GlyphOf(char32_t character)
{
    Glyph*& chosen = _chosen[character];
    if (!chosen) {
        FontFace& face = FaceFor(character);
        const uint32_t index = face.GlyphOf(character);
        const char32_t shown = index == 0 ? 0 : character; // all that are missing share one box
        chosen =
            &_glyphs.try_emplace({face.Name(), shown}, Glyph{&face, index, shown, face.Advance(index)}).first->second;
        // A glyph that was there before is not replaced, so it keeps its place in the atlas but
        // needs its face back.
        chosen->face = &face;
    }
    return *chosen;
}

DistanceField Fonts::FieldOf(const Glyph& glyph)
{
    if (!_baked) {
        _baked.emplace();
        if (Content::Exists(BakedGlyphsFile))
            _baked = ReadBakedGlyphs(Content::Read(BakedGlyphsFile));
    }
    // Moves the field out of the map, which suffices because Prepare asks once for a glyph.
    auto baked = _baked->extract({glyph.face->Name(), glyph.character});
    return baked ? std::move(baked.mapped()) : glyph.face->Render(glyph.index);
}

void Fonts::Prepare(Glyph& glyph)
{
    // Marked before the work, so a blank glyph or one without room is not tried again. Without a
    // face it stays unmarked and can be prepared later.
    if (!glyph.face || std::exchange(glyph.prepared, true))
        return;
    const auto [box, distances] = FieldOf(glyph);
    if (distances.empty())
        return;
    const glm::ivec2 size(box.width, box.height);
    // One texel more each way keeps neighbors apart.
    const std::optional<glm::ivec2> corner = _packer.Add(size + 1);
    if (!corner)
        return Log::Warning("The glyph atlas is full: U+{:04X} is left out", static_cast<uint32_t>(glyph.character));

    // Grows in powers of two: 300 used rows give 512. The width is fixed, so older glyphs stay
    // where they are.
    _atlas.resize(AtlasWidth * std::bit_ceil<size_t>(_packer.UsedHeight()));
    for (int row = 0; row < size.y; ++row)
        std::copy_n(&distances[row * size.x], size.x, &_atlas[(corner->y + row) * AtlasWidth + corner->x]);
    auto& [first, end] = _changedRows;
    // Equal ends mean that nothing is waiting, and the 0 must not count as a first row. Rows 100
    // to 140 and then 60 to 90 give 60 to 140.
    first = first == end ? corner->y : std::min(first, corner->y);
    end = std::max(end, corner->y + size.y);

    // A top of 48 and a height of 64 put the lower edge at -16, a quarter of the font's size below
    // the baseline.
    const Vector2 lowerLeft(box.left, box.top - box.height);
    constexpr float Em = DistanceField::TexelsPerEm;
    glyph.rect = {lowerLeft / Em, (lowerLeft + Vector2(size)) / Em};
    // Atlas rows run downward, so the lower corner has the larger y.
    glyph.texels = {Vector2(corner->x, corner->y + size.y), Vector2(corner->x + size.x, corner->y)};
}

} // namespace Engine
