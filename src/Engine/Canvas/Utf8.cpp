/*
 * Walks through UTF-8 text one character at a time. Counting, measuring and upper-casing all rest
 * on Take, so they agree on where a character ends, even in broken text. Take removes at least one
 * byte on each call, which is what ends their loops.
 */
#include "Engine/Canvas/Utf8.h"

#include <bit>
#include <clocale>
#include <cstdint>
#include <cwctype>

namespace Engine::Utf8 {

namespace {

void Append(std::string& text, char32_t character)
{
    if (character < 0x80) {
        text += static_cast<char>(character);
        return;
    }
    const int following = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // The low byte of the shifted 0xFF80 is the lead mark: 0xC0, 0xE0 or 0xF0 for one, two or
    // three following bytes.
    text += static_cast<char>(0xFF80 >> following | character >> 6 * following);
    for (int i = following - 1; i >= 0; --i)
        text += static_cast<char>(0x80 | (character >> 6 * i & 0x3F));
}

} // namespace

char32_t Take(std::string_view& text)
{
    constexpr char32_t Broken = 0xFFFD;
    const auto first = static_cast<uint8_t>(text.front());
    text.remove_prefix(1);
    const int length = std::countl_one(first);
    if (length == 0)
        return first;
    if (length == 1 || length > 4)
        return Broken;

    char32_t character = first & (0x7F >> length);
    for (int i = 1; i < length; ++i) {
        // The byte that does not fit stays in the text and begins the next character.
        if (text.empty() || (text.front() & 0xC0) != 0x80)
            return Broken;
        character = character << 6 | (text.front() & 0x3F);
        text.remove_prefix(1);
    }
    return character;
}

size_t CountCharacters(std::string_view text)
{
    size_t count = 0;
    for (; !text.empty(); ++count)
        Take(text);
    return count;
}

size_t BytesOf(std::string_view text, size_t characters)
{
    std::string_view rest = text;
    for (; characters > 0 && !rest.empty(); --characters)
        Take(rest);
    return text.size() - rest.size();
}

std::string ToUpper(std::string_view text)
{
    static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    std::string upper;
    while (!text.empty()) {
        const char32_t character = Take(text);
        // One character gives one, so a letter whose capital form is two letters can't grow.
        Append(upper, unicode ? towupper_l(character, unicode) : std::towupper(character));
    }
    return upper;
}

} // namespace Engine::Utf8
