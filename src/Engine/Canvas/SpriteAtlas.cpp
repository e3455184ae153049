#include "Engine/Canvas/SpriteAtlas.h"

#include "Engine/Canvas/Sprite.h"

#include <fmt/core.h>

#include <stdexcept>

namespace Engine {

const SpriteAtlas::Place& SpriteAtlas::PlaceOf(const Sprite& sprite)
{
    if (const auto found = _bySprite.find(&sprite); found != _bySprite.end())
        return *found->second;

    constexpr int Largest = PageSize - 2 * Margin;
    if (sprite.Size().x > Largest || sprite.Size().y > Largest)
        throw std::runtime_error(fmt::format("The sprite '{}' has more than {} pixels a side", sprite.Path(), Largest));

    const glm::ivec2 size = (glm::ivec2(sprite.Size()) + 3 * Margin - 1) / Margin * Margin;
    for (int page = 0;; ++page) {
        if (page == PageCount())
            _pages.emplace_back(glm::ivec2(PageSize));
        if (const auto corner = _pages[page].Add(size))
            return *(_bySprite[&sprite] = &_places.emplace_back(Place{&sprite, page, *corner + Margin, size}));
    }
}

} // namespace Engine
