/*
 * Opens a font with FreeType on first use, measures its glyphs and renders them as distance
 * fields. Questions about glyphs go through Face, which opens the font, so callers need no set
 * order. Lengths are read in the font's units and divided by its units per em, so the pixel size
 * set in Open matters to rendering alone.
 */
#include "Engine/Canvas/FontFace.h"

#include "Engine/Core/Files.h"

#include <fmt/core.h>
#include <freetype/freetype.h>
#include <freetype/ftadvanc.h>
#include <freetype/ftmodapi.h>
#include <freetype/ftoutln.h>
#include <freetype/tttables.h>

#include <stdexcept>

namespace Engine {

namespace {

std::filesystem::path FileOf(const std::string& name)
{
    // The content comes first, so a font there takes precedence over a system font of the same
    // name.
    if (Content::Exists(name))
        return Content::PathOf(name);
    for (const std::filesystem::path folder : {"/usr/share/fonts/truetype", "/usr/share/fonts/opentype"})
        if (std::filesystem::exists(folder / name))
            return folder / name;
    throw std::runtime_error(
        fmt::format("The font '{}' is neither in the content nor below /usr/share/fonts/truetype or opentype", name));
}

// Some scripts come only in a thin cut, which would be lost beside the heavy main font, and inside an outline.
void ThickenIfThin(FT_Face face)
{
    constexpr int SemiBold = 600;
    // Whole numbers: 64 * 64 / 28 is 146, or about 2.3 texels.
    constexpr FT_Pos Growth = DistanceField::TexelsPerEm * 64 / 28; // in 64ths of a texel
    const auto* metrics = static_cast<const TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
    // A font without this table is left as it is.
    if (metrics && metrics->usWeightClass < SemiBold) {
        FT_Outline_Embolden(&face->glyph->outline, Growth);
        // Emboldening grows the outline to the right and up; half of that back centers it again.
        FT_Outline_Translate(&face->glyph->outline, -Growth / 2, -Growth / 2);
    }
}

} // namespace

void FontFace::Closer::operator()(FT_LibraryRec_* library) const
{
    FT_Done_FreeType(library);
}

void FontFace::Open()
{
    if (_face)
        return;
    const std::filesystem::path file = FileOf(_name);
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library) != 0)
        throw std::runtime_error("FreeType could not be started");
    // Owned from here on, so if the font can't be opened, the library goes with the next attempt
    // or with this object.
    _library.reset(library);
    // This is the renderer that makes fields from bitmaps, the way Render takes.
    FT_Property_Set(library, "bsdf", "spread", &DistanceField::Spread);

    FT_Face face = nullptr;
    if (FT_New_Face(library, file.c_str(), 0, &face) != 0 || !FT_IS_SCALABLE(face))
        throw std::runtime_error(fmt::format("'{}' is not a font with outlines", file.string()));
    FT_Set_Pixel_Sizes(face, 0, DistanceField::TexelsPerEm);
    // Set last: after a failure it is still null, and the next call tries again.
    _face = face;
}

FT_FaceRec_& FontFace::Face()
{
    Open();
    return *_face;
}

uint32_t FontFace::GlyphOf(char32_t character)
{
    return FT_Get_Char_Index(&Face(), character);
}

float FontFace::Advance(uint32_t glyph)
{
    FT_Fixed advance = 0;
    // Face() opens the font, so the next line can use `_face` directly. An advance of 1000 at 2000
    // units per em gives 0.5.
    FT_Get_Advance(&Face(), glyph, FT_LOAD_NO_SCALE, &advance);
    return static_cast<float>(advance) / _face->units_per_EM;
}

float FontFace::Kerning(uint32_t left, uint32_t right)
{
    FT_Vector kerning{};
    FT_Get_Kerning(&Face(), left, right, FT_KERNING_UNSCALED, &kerning);
    return static_cast<float>(kerning.x) / _face->units_per_EM;
}

DistanceField FontFace::Render(uint32_t glyph)
{
    // By way of a plain picture: made from the outline, the field has seams where contours overlap, as in "ç".
    const FT_GlyphSlot slot = Face().glyph;
    if (FT_Load_Glyph(_face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0)
        return {};
    ThickenIfThin(_face);
    // The first call draws the outline as a bitmap, the second turns that into distances. A blank
    // glyph, such as a space, ends in between with an empty field, for which Fonts::Prepare takes
    // no room.
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL) != 0 || slot->bitmap.width == 0 || slot->bitmap.rows == 0 ||
        FT_Render_Glyph(slot, FT_RENDER_MODE_SDF) != 0)
        return {};

    const FT_Bitmap& bitmap = slot->bitmap;
    DistanceField field{
        {slot->bitmap_left, slot->bitmap_top, static_cast<int32_t>(bitmap.width), static_cast<int32_t>(bitmap.rows)}};
    // Row by row, because the pitch may exceed the width; Fonts::Prepare counts on rows without
    // gaps.
    for (int row = 0; row < field.box.height; ++row)
        field.distances.append(reinterpret_cast<const char*>(bitmap.buffer) + row * bitmap.pitch, bitmap.width);
    return field;
}

} // namespace Engine
