#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <vector>

namespace Engine {

/// Finds room for rectangles as they come, in rows of about equal height.
class ShelfPacker {
public:
    explicit ShelfPacker(glm::ivec2 size) : _size(size) {}

    /// The upper left corner. Nothing if there is no room left.
    std::optional<glm::ivec2> Add(glm::ivec2 size);

    int UsedHeight() const { return _shelves.empty() ? 0 : _shelves.back().top + _shelves.back().height; }

private:
    struct Shelf {
        int top;
        int height;
        int usedWidth = 0;
    };

    glm::ivec2 _size;
    std::vector<Shelf> _shelves;
};

} // namespace Engine
