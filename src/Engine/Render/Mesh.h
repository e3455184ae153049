#pragma once

#include "Engine/Core/Math.h"

#include <vector>

namespace Engine {

struct Vertex {
    Vector3 position;
    glm::i8vec4 normal;
    /// Linear.
    glm::u8vec4 color;
};

/// Coloured triangles. One that faces the viewer has its corners anticlockwise on the screen.
class Mesh {
public:
    Mesh(std::vector<Vertex> vertices, std::vector<uint32_t> indices);

    const std::vector<Vertex>& Vertices() const { return _vertices; }
    const std::vector<uint32_t>& Indices() const { return _indices; }
    const Bounds& GetBounds() const { return _bounds; }

    /// Meshes are counted from 0, so that the renderer finds what it keeps for one without a search.
    size_t Number() const { return _number; }

private:
    std::vector<Vertex> _vertices;
    std::vector<uint32_t> _indices;
    Bounds _bounds;
    size_t _number;
};

} // namespace Engine
