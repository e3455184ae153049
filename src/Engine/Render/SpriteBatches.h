#pragma once

#include "Engine/Core/Math.h"

#include <array>
#include <span>
#include <vector>

namespace Engine {

class Texture;

struct SpriteVertex {
    Vector3 position;
    Vector2 uv;
    /// With alpha multiplied in.
    glm::u8vec4 color;
};

/// Flat pictures in the world: unlit, see-through, visible from both sides. Filling it again reuses its memory.
class SpriteBatches {
public:
    /// Triangles for one call.
    struct Batch {
        const Texture* texture = nullptr;
        int first = 0;
        int count = 0;
    };

    /// Lower left, lower right, upper right, upper left.
    using Corners = std::array<Vector3, 4>;

    void Clear();

    /// The quads that follow are drawn together and in their order, after those of groups at a greater distance.
    void BeginGroup(const Texture& texture, float distance);

    /// An additive quad brightens what is behind it, like a spark.
    void AddQuad(const Corners& corners, Color color, bool additive = false);

    /// Puts the groups in order, and joins neighbours of one picture. The two below are valid from then on.
    void Sort();
    std::span<const SpriteVertex> Vertices() const { return _sortedVertices; }
    std::span<const Batch> Batches() const { return _batches; }

private:
    struct Group : Batch {
        float distance = 0;
    };

    std::vector<SpriteVertex> _vertices;
    std::vector<Group> _groups;
    std::vector<SpriteVertex> _sortedVertices;
    std::vector<Batch> _batches;
};

} // namespace Engine
