/*
 * Gathers quads in groups, then copies their vertices in drawing order. AddQuad counts into the
 * newest group, so BeginGroup has to come first. Sort appends to its results, so Clear belongs
 * between two rounds.
 */
#include "Engine/Render/SpriteBatches.h"

#include "Engine/Render/LinearColor.h"

#include <algorithm>

namespace Engine {

void SpriteBatches::Clear()
{
    _vertices.clear();
    _groups.clear();
    _sortedVertices.clear();
    _batches.clear();
}

void SpriteBatches::BeginGroup(const Texture& texture, float distance)
{
    _groups.push_back({{.texture = &texture, .first = static_cast<int>(_vertices.size())}, distance});
}

void SpriteBatches::AddQuad(const Corners& corners, Color color, bool additive)
{
    // White at alpha 0.5 becomes 0.5 in all four channels. If additive, its alpha is 0 instead, so
    // premultiplied blending takes nothing from what is behind.
    const glm::u8vec4 bytes = ToBytes(Vector4(color.r, color.g, color.b, additive ? 0 : 1) * Clamp01(color.a));
    const std::array<Vector2, 4> uvs{{{0, 0}, {1, 0}, {1, 1}, {0, 1}}};
    for (const int corner : {0, 1, 2, 0, 2, 3}) {
        _vertices.push_back({corners[corner], uvs[corner], bytes});
        ++_groups.back().count;
    }
}

void SpriteBatches::Sort()
{
    // Farthest first. The sort is not stable, so groups at equal distance are told apart by their
    // first vertex.
    std::ranges::sort(_groups, {}, [](const Group& group) { return std::pair(-group.distance, group.first); });
    for (const Group& group : _groups) {
        if (_batches.empty() || _batches.back().texture != group.texture)
            _batches.push_back({.texture = group.texture, .first = static_cast<int>(_sortedVertices.size())});
        _batches.back().count += group.count;
        const auto first = _vertices.begin() + group.first;
        _sortedVertices.insert(_sortedVertices.end(), first, first + group.count);
    }
}

} // namespace Engine
