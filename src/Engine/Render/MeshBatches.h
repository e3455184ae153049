#pragma once

#include "Engine/Render/Mesh.h"

#include <span>

namespace Engine {

/// One copy of a mesh, as the shaders read it.
struct MeshInstance {
    /// The upper three rows of its matrix.
    glm::mat3x4 place;
    Color tint;
    Color flash;
    /// Only x is used: an instance is made of whole rows.
    Vector4 ignoreNightZone;

    bool operator==(const MeshInstance&) const = default;
};

/// Copies of meshes, sorted so that all of one mesh are drawn in one call. Filling it again reuses its memory.
class MeshBatches {
public:
    struct Batch {
        const Mesh* mesh = nullptr;
        /// Their matrices turn the triangles inside out.
        bool mirrored = false;
        std::vector<MeshInstance> instances;

        bool operator==(const Batch&) const = default;
    };

    void Clear();
    void Add(const Mesh& mesh, const MeshInstance& instance);
    void CopyFrom(const MeshBatches& other);

    /// The tallest first and the floors last: a camera that looks down then colours few pixels twice.
    void SortFromTheTop();

    std::span<const Batch> Batches() const { return std::span(_batches).first(_used); }

    bool operator==(const MeshBatches& other) const;

private:
    std::vector<Batch> _batches;
    size_t _used = 0;
    /// Two entries for each mesh number, the second for mirrored copies: the number of batches up to its own, or 0.
    std::vector<size_t> _places;
};

} // namespace Engine
