#pragma once

#include "Engine/Render/GlObject.h"

#include <vector>

namespace Engine {

class Mesh;
class MeshBatches;
class SpriteBatches;

/// Sends triangles to the graphics chip, for the shader and the state that are in use. A mesh stays there once sent.
class Painter {
public:
    /// See `RenderQuality`.
    void SetCoarseMeshes(bool coarse) { _isCoarse = coarse; }

    void Draw(const MeshBatches& batches);

    /// Binds their textures to unit 0.
    void Draw(const SpriteBatches& batches);

    /// One triangle without data, which `whole.vert` spreads over the target.
    void CoverTarget();

private:
    struct MeshBuffers {
        GlObject layout{GlObject::Kind::VertexArray};
        GlObject vertices{GlObject::Kind::Buffer};
        GlObject indices{GlObject::Kind::Buffer};
        GlObject instances{GlObject::Kind::Buffer};
        int indexCount = 0;
    };

    MeshBuffers& Bind(const Mesh& mesh);
    static void Send(const Mesh& mesh, MeshBuffers& buffers);

    /// By the mesh's number.
    std::vector<MeshBuffers> _meshes;
    std::vector<MeshBuffers> _coarseMeshes;
    bool _isCoarse = false;
    GlObject _spriteLayout{GlObject::Kind::VertexArray};
    GlObject _spriteVertices{GlObject::Kind::Buffer};
    GlObject _emptyLayout{GlObject::Kind::VertexArray};
};

} // namespace Engine
