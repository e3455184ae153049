/*
 * Reads the digits as one 32-bit number, with red in the highest byte and alpha in the lowest, and
 * scales each byte to between 0 and 1.
 */
#include "Engine/Records/ColorDigits.h"

#include <charconv>

namespace Engine {

std::optional<Color> ColorFromDigits(std::string_view digits)
{
    if (digits.starts_with('#'))
        digits.remove_prefix(1);
    uint32_t value = 0;
    // Parsing stops at the first character that is not a hex digit, so it must have reached the
    // end.
    if ((digits.size() != 6 && digits.size() != 8) ||
        std::from_chars(digits.begin(), digits.end(), value, 16).ptr != digits.end())
        return std::nullopt;
    // Without alpha the colour is opaque: FF8000 becomes FF8000FF.
    if (digits.size() == 6)
        value = value << 8 | 0xFF;
    const auto channel = [&](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255; };
    return Color{channel(24), channel(16), channel(8), channel(0)};
}

} // namespace Engine
