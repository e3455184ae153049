/*
 * Learns a picture's size from the first bytes of its PNG file and pairs it with the border from
 * the theme. `Get` reads each path once and keeps the result, while `Load` reads the file anew on
 * each call.
 */
#include "Engine/Canvas/Sprite.h"

#include "Engine/Canvas/Lookup.h"
#include "Engine/Canvas/Theme.h"
#include "Engine/Core/Files.h"

#include <fstream>

namespace Engine {

namespace {

Vector2 ReadSize(std::string_view path)
{
    // A PNG file begins with its signature and the chunk that holds width and height, high byte first.
    constexpr std::string_view Start("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
    // A missing file leaves only zeros here, which fail the comparison below.
    std::array<char, Start.size() + 8> head{};
    std::ifstream(Content::PathOf(path), std::ios::binary).read(head.data(), head.size());

    const auto number = [&](size_t at) {
        uint32_t value = 0;
        // The cast keeps bytes above 127 from turning negative: 0, 0, 1, 44 gives 300.
        for (size_t i = at; i < at + 4; ++i)
            value = value << 8 | static_cast<uint8_t>(head[i]);
        return value;
    };
    const Vector2 size(number(Start.size()), number(Start.size() + 4));
    if (std::string_view(head.data(), Start.size()) != Start || size.x == 0 || size.y == 0)
        throw std::runtime_error(fmt::format("The sprite '{}' is not a PNG picture", path));
    return size;
}

} // namespace

Sprite::Sprite(std::string_view path) : _path(path), _size(ReadSize(path)), _border(Theme::BorderOf(path)) {}

const Sprite& Sprite::Get(std::string_view path)
{
    static ByName<Sprite> known;
    const auto found = known.find(path);
    return found != known.end() ? found->second : known.emplace(path, Sprite(path)).first->second;
}

std::shared_ptr<const Sprite> Sprite::Load(std::string_view path)
{
    // Goes around the table of `Get`, which is filled without a lock.
    return std::make_shared<const Sprite>(Sprite(path));
}

const Sprite& Sprite::White()
{
    static const Sprite& white = Get("sprites/ui/white.png");
    return white;
}

} // namespace Engine
