/*
 * Turns a map of distance fields into one run of bytes and back. A record is a fixed head, the
 * font's name and one byte for each cell of the box, with nothing in between, so reading must take
 * the pieces in the order in which they were written.
 */
#include "Engine/Canvas/BakedGlyphs.h"

#include <fmt/core.h>

#include <cstring>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

/// Followed by the font's name and the distances.
struct Head {
    uint32_t nameLength;
    char32_t character;
    DistanceField::Box box;
};

// The exchange leaves the rest in the caller's view and hands back the old one, cut to the count:
// of 10 bytes, a count of 4 returns 4 and leaves 6.
std::string_view Take(std::string_view& bytes, size_t count)
{
    if (count > bytes.size())
        throw std::runtime_error(fmt::format("'{}' is cut short. Delete it and build again.", BakedGlyphsFile));
    return std::exchange(bytes, bytes.substr(count)).substr(0, count);
}

} // namespace

std::string WriteBakedGlyphs(const BakedGlyphs& glyphs)
{
    std::string bytes;
    for (const auto& [key, field] : glyphs) {
        const Head head{static_cast<uint32_t>(key.first.size()), key.second, field.box};
        bytes.append(reinterpret_cast<const char*>(&head), sizeof head).append(key.first).append(field.distances);
    }
    return bytes;
}

BakedGlyphs ReadBakedGlyphs(std::string_view bytes)
{
    BakedGlyphs glyphs;
    while (!bytes.empty()) {
        Head head;
        // Copied, for after a name of odd length the next head need not be aligned.
        std::memcpy(&head, Take(bytes, sizeof head).data(), sizeof head);
        const std::string font(Take(bytes, head.nameLength));
        const std::string_view distances = Take(bytes, static_cast<size_t>(head.box.width) * head.box.height);
        glyphs[{font, head.character}] = {head.box, std::string(distances)};
    }
    return glyphs;
}

} // namespace Engine
