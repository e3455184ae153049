/*
 * Puts each rectangle on the first row that suits its height, or opens a new one below the last;
 * space is never given back.
 */
#include "Engine/Canvas/ShelfPacker.h"

#include <algorithm>

namespace Engine {

std::optional<glm::ivec2> ShelfPacker::Add(glm::ivec2 size)
{
    // A row 30 high takes heights from 20 to 30.
    auto shelf = std::ranges::find_if(_shelves, [&](const Shelf& shelf) {
        return size.y <= shelf.height && size.y * 3 >= shelf.height * 2 && shelf.usedWidth + size.x <= _size.x;
    });
    if (shelf == _shelves.end()) {
        if (size.x > _size.x || UsedHeight() + size.y > _size.y)
            return std::nullopt;
        shelf = _shelves.insert(shelf, {UsedHeight(), size.y});
    }
    const glm::ivec2 corner(shelf->usedWidth, shelf->top);
    shelf->usedWidth += size.x;
    return corner;
}

} // namespace Engine
