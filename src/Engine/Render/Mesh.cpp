/*
 * Measures the box around a mesh's corners once, when the mesh is made, and gives the mesh the
 * next free number.
 */
#include "Engine/Render/Mesh.h"

#include <atomic>

namespace Engine {
namespace {

std::atomic<size_t> meshesMade = 0;

Bounds BoundsOf(const std::vector<Vertex>& vertices)
{
    if (vertices.empty())
        return {};
    Vector3 min = vertices[0].position, max = min;
    for (const Vertex& vertex : vertices) {
        min = glm::min(min, vertex.position);
        max = glm::max(max, vertex.position);
    }
    return Bounds::Between(min, max);
}

} // namespace

// The bounds come from `_vertices`, as the parameter is already moved from. This works because
// `_vertices` is declared before `_bounds`.
Mesh::Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> indices)
    : _vertices(std::move(vertices)), _indices(std::move(indices)), _bounds(BoundsOf(_vertices)), _number(meshesMade++)
{
}

} // namespace Engine
