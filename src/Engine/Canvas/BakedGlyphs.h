#pragma once

#include "Engine/Canvas/FontFace.h"

#include <map>
#include <string_view>

namespace Engine {

/// The distance fields that the build has made ahead, by font and character.
using BakedGlyphs = std::map<std::pair<std::string, char32_t>, DistanceField>;

inline constexpr std::string_view BakedGlyphsFile = "fonts/glyphs.bin";

/// The bytes are only meant for programs of the same build. Reading throws if they are cut short.
std::string WriteBakedGlyphs(const BakedGlyphs& glyphs);
BakedGlyphs ReadBakedGlyphs(std::string_view bytes);

} // namespace Engine
