#pragma once

#include "Engine/Canvas/ShelfPacker.h"

#include <deque>
#include <memory>
#include <unordered_map>

namespace Engine {

class Sprite;
struct LivePicture;

/// Gives every sprite that is drawn a place on the pages of one texture, so that a whole screen is one draw call.
class SpriteAtlas {
public:
    static constexpr int PageSize = 2048;

    /// Each is half as large as the one before.
    static constexpr int Levels = 4;

    /// Around each sprite its edge is repeated so far that neighbours do not mix on the smallest level.
    static constexpr int Margin = 1 << (Levels - 1);

    struct Place {
        /// Null for a `LivePicture`.
        const Sprite* sprite;
        int page;
        /// Of the sprite itself, from the page's upper left.
        glm::ivec2 corner;
        /// With the margin, and rounded up to whole texels of the smallest level.
        glm::ivec2 paddedSize;
    };

    /// Throws for a sprite that is larger than a page.
    const Place& PlaceOf(const Sprite& sprite);

    /// In the order in which they were given.
    const std::deque<Place>& Places() const { return _places; }
    int PageCount() const { return static_cast<int>(_pages.size()); }

    /// One that nobody else holds.
    std::shared_ptr<LivePicture> TakeLivePicture();
    const std::vector<std::shared_ptr<LivePicture>>& LivePictures() const { return _livePictures; }

private:
    Place Allot(const Sprite* sprite, glm::ivec2 size);

    std::vector<ShelfPacker> _pages;
    std::deque<Place> _places;
    std::unordered_map<const Sprite*, const Place*> _bySprite;
    std::vector<std::shared_ptr<LivePicture>> _livePictures;
};

} // namespace Engine
