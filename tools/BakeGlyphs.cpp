// BakeGlyphs OUTPUT FALLBACK,FALLBACK,... [TEXT_FILE ...]: makes the distance fields of Latin-1 and of all characters
// in the files, each in the first font that has it, so that the game need not stop for them.

#include "Engine/Canvas/BakedGlyphs.h"
#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/Files.h"

#include <iostream>
#include <set>
#include <sstream>

using namespace Engine;

namespace {

std::set<char32_t> CharactersOf(std::span<char*> files)
{
    std::set<char32_t> characters;
    for (char32_t character = '!'; character <= 0xFF; ++character)
        characters.insert(character);
    for (const char* file : files) {
        const std::string text = ReadFile(file);
        for (std::string_view rest = text; !rest.empty();)
            characters.insert(Utf8::Take(rest));
    }
    return characters;
}

BakedGlyphs Bake(std::set<char32_t> missing, const std::string& fallbacks)
{
    BakedGlyphs baked;
    std::istringstream names(FontFace::Main + ("," + fallbacks));
    for (std::string name; std::getline(names, name, ',');) {
        FontFace face(name);
        std::erase_if(missing, [&](char32_t character) {
            const uint32_t glyph = face.GlyphOf(character);
            if (glyph != 0)
                baked[{name, character}] = face.Render(glyph);
            return glyph != 0;
        });
    }
    return baked;
}

} // namespace

int main(int count, char** arguments)
{
    if (count < 3) {
        std::cerr << "Usage: BakeGlyphs OUTPUT FALLBACK,FALLBACK,... [TEXT_FILE ...]\n";
        return 2;
    }
    try {
        WriteFile(arguments[1], WriteBakedGlyphs(Bake(CharactersOf({arguments + 3, arguments + count}), arguments[2])));
    } catch (const std::exception& error) {
        std::cerr << "BakeGlyphs: " << error.what() << '\n';
        return 1;
    }
}
