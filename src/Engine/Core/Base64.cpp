/*
 * Converts between bytes and Base64 text by moving bits through a small buffer, eight at a time on
 * one side and six on the other. The web variant is first rewritten to the standard one, so
 * `Decode` does all the checking.
 */
#include "Engine/Core/Base64.h"

#include <fmt/core.h>

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string WithoutSpace(std::string_view text)
{
    std::string rest(text);
    std::erase_if(rest, [](char sign) { return sign == ' ' || sign == '\t' || sign == '\r' || sign == '\n'; });
    return rest;
}

void FillUp(std::string& text)
{
    // The outer remainder keeps complete text as it is: 6 signs get 2 fillers, 8 get none.
    text.append((4 - text.size() % 4) % 4, '=');
}

} // namespace

std::string Base64::Encode(std::string_view bytes)
{
    std::string text;
    unsigned bits = 0;
    int count = 0;
    for (const unsigned char byte : bytes) {
        bits = bits << 8 | byte;
        // `count` is the number of bits not yet written. Older bits stay above them, and `& 63`
        // masks them out.
        for (count += 8; count >= 6; count -= 6)
            text += Alphabet[bits >> (count - 6) & 63];
    }
    // The rest is padded with zero bits on the right. "f" is 01100110: 011001 gives "Z", the
    // remaining 10 becomes 100000 and gives "g", and `FillUp` makes it "Zg==".
    if (count > 0)
        text += Alphabet[bits << (6 - count) & 63];
    FillUp(text);
    return text;
}

// The errors do not quote the text, which may be a token.
std::string Base64::Decode(std::string_view text)
{
    std::string signs = WithoutSpace(text);
    if (signs.size() % 4 != 0)
        throw std::invalid_argument(fmt::format("Not Base64: its length, {}, is no multiple of 4", signs.size()));
    // At most two fillers go. A third, as in "Z===", stays and is refused below, since "=" is not
    // in the alphabet.
    for (int filler = 0; filler < 2 && signs.ends_with('='); ++filler)
        signs.pop_back();

    std::string bytes;
    unsigned bits = 0;
    int count = 0;
    for (size_t index = 0; index < signs.size(); ++index) {
        const size_t value = Alphabet.find(signs[index]);
        if (value == std::string_view::npos)
            throw std::invalid_argument(
                fmt::format("Not Base64: character {} is none of A-Z, a-z, 0-9, + and /", index + 1));
        bits = bits << 6 | static_cast<unsigned>(value);
        count += 6;
        if (count >= 8) {
            count -= 8;
            // The cast keeps the low eight bits, which drops those already written.
            bytes += static_cast<char>(bits >> count);
        }
    }
    return bytes;
}

std::string Base64::DecodeUrlSafe(std::string_view text)
{
    std::string standard = WithoutSpace(text);
    std::ranges::replace(standard, '-', '+');
    std::ranges::replace(standard, '_', '/');
    // A length that leaves 1, such as 5, gets three fillers, and `Decode` refuses the third.
    FillUp(standard);
    return Decode(standard);
}

} // namespace Engine
