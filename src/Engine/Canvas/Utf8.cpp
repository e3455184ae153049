#include "Engine/Canvas/Utf8.h"

#include <bit>
#include <cstdint>

namespace Engine::Utf8 {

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

} // namespace Engine::Utf8
