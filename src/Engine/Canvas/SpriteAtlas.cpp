/*
 * Packs sprites and live pictures onto the same pages. A sprite keeps the place from its first
 * request; a live picture is handed out again once only the atlas holds it.
 */
#include "Engine/Canvas/SpriteAtlas.h"

#include "Engine/Canvas/LivePicture.h"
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

    // A deque that grows at its end leaves its elements where they are, so the pointers in the map
    // stay valid.
    return *(_bySprite[&sprite] = &_places.emplace_back(Allot(&sprite, glm::ivec2(sprite.Size()))));
}

std::shared_ptr<LivePicture> SpriteAtlas::TakeLivePicture()
{
    for (const auto& picture : _livePictures)
        if (picture.use_count() == 1)
            return picture;
    const Place place = Allot(nullptr, glm::ivec2(LivePicture::Side));
    return _livePictures.emplace_back(std::make_shared<LivePicture>(LivePicture{place}));
}

SpriteAtlas::Place SpriteAtlas::Allot(const Sprite* sprite, glm::ivec2 size)
{
    // With a margin of 8, a side of 100 becomes 123 / 8 * 8 = 120. The largest sprite, 2032,
    // becomes 2048 and just fills a page.
    const glm::ivec2 padded = (size + 3 * Margin - 1) / Margin * Margin;
    for (int page = 0;; ++page) {
        if (page == PageCount())
            _pages.emplace_back(glm::ivec2(PageSize));
        if (const auto corner = _pages[page].Add(padded))
            return {sprite, page, *corner + Margin, padded};
    }
}

} // namespace Engine
