/*
 * Uploads meshes and sprites to OpenGL and issues their draw calls. A mesh's vertices and indices
 * are sent at its first use and kept, while instances and sprites are sent anew for each draw.
 * Vertex arrays remember the attribute setup, so a known mesh needs no more than its layout bound
 * and its instances filled.
 */
#include "Engine/Render/Painter.h"

#include "Engine/Render/CoarseMesh.h"
#include "Engine/Render/MeshBatches.h"
#include "Engine/Render/SpriteBatches.h"
#include "Engine/Render/Texture.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

/// In metres: about half a pixel, as the usual camera sees the floor.
constexpr float CoarseTolerance = 0.015f;

// Leaves the buffer bound, which `DescribeAttribute` relies on. New contents replace the old
// storage, but the buffer keeps its name, so layouts that refer to it stay valid.
template <class List>
void Fill(GLenum binding, GlObject& buffer, const List& list, GLenum usage)
{
    glBindBuffer(binding, buffer.Name());
    glBufferData(binding, static_cast<GLsizeiptr>(std::span(list).size_bytes()), list.data(), usage);
}

/// Tells where a shader's input lies in each record of the bound buffer. Bytes arrive as shares of their range.
template <class Record>
void DescribeAttribute(GLuint location, int count, GLenum type, size_t offset)
{
    glEnableVertexAttribArray(location);
    glVertexAttribPointer(location, count, type, type != GL_FLOAT, sizeof(Record), reinterpret_cast<void*>(offset));
}

} // namespace

void Painter::Draw(const MeshBatches& batches)
{
    for (const auto& [mesh, mirrored, instances] : batches.Batches()) {
        MeshBuffers& buffers = Bind(*mesh);
        Fill(GL_ARRAY_BUFFER, buffers.instances, instances, GL_STREAM_DRAW);
        // Mirroring reverses the winding of triangles, so without this the wrong sides would count
        // as the front.
        glFrontFace(mirrored ? GL_CW : GL_CCW);
        glDrawElementsInstanced(GL_TRIANGLES, buffers.indexCount, GL_UNSIGNED_INT, nullptr,
                                static_cast<GLsizei>(instances.size()));
    }
    glBindVertexArray(0);
}

Painter::MeshBuffers& Painter::Bind(const Mesh& mesh)
{
    // Fine and coarse meshes have separate buffers, so a change of quality does not overwrite what
    // was sent.
    std::vector<MeshBuffers>& sent = _isCoarse ? _coarseMeshes : _meshes;
    // Mesh number 7 needs eight entries. Growing may move the entries, so a returned reference
    // holds until the next `Bind`.
    if (mesh.Number() >= sent.size())
        sent.resize(mesh.Number() + 1);
    MeshBuffers& buffers = sent[mesh.Number()];
    // Must be asked before `Name()`, as the layout comes into being there.
    const bool isNew = !buffers.layout.Exists();
    glBindVertexArray(buffers.layout.Name());
    if (isNew)
        Send(_isCoarse ? Coarsened(mesh, CoarseTolerance) : mesh, buffers);
    return buffers;
}

// Expects the mesh's layout to be bound, since it records the index buffer and the attributes.
void Painter::Send(const Mesh& mesh, MeshBuffers& buffers)
{
    buffers.indexCount = static_cast<int>(mesh.Indices().size());
    Fill(GL_ELEMENT_ARRAY_BUFFER, buffers.indices, mesh.Indices(), GL_STATIC_DRAW);
    Fill(GL_ARRAY_BUFFER, buffers.vertices, mesh.Vertices(), GL_STATIC_DRAW);
    DescribeAttribute<Vertex>(0, 3, GL_FLOAT, offsetof(Vertex, position));
    DescribeAttribute<Vertex>(1, 3, GL_BYTE, offsetof(Vertex, normal));
    DescribeAttribute<Vertex>(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));

    // An instance is nothing but rows of four floats.
    constexpr GLuint FirstLocation = 3;
    // An attribute takes its data from the buffer bound at that moment. Without this line the rows
    // would be read from the vertices.
    glBindBuffer(GL_ARRAY_BUFFER, buffers.instances.Name());
    for (GLuint row = 0; row < sizeof(MeshInstance) / sizeof(Vector4); ++row) {
        DescribeAttribute<MeshInstance>(FirstLocation + row, 4, GL_FLOAT, row * sizeof(Vector4));
        // Moves on once per instance instead of once per vertex. A record of 64 bytes would fill
        // locations 3 to 6.
        glVertexAttribDivisor(FirstLocation + row, 1);
    }
}

void Painter::Draw(const SpriteBatches& batches)
{
    if (batches.Vertices().empty())
        return;
    glBindVertexArray(_spriteLayout.Name());
    Fill(GL_ARRAY_BUFFER, _spriteVertices, batches.Vertices(), GL_STREAM_DRAW);
    DescribeAttribute<SpriteVertex>(0, 3, GL_FLOAT, offsetof(SpriteVertex, position));
    DescribeAttribute<SpriteVertex>(1, 2, GL_FLOAT, offsetof(SpriteVertex, uv));
    DescribeAttribute<SpriteVertex>(2, 4, GL_UNSIGNED_BYTE, offsetof(SpriteVertex, color));
    // The batches are ranges of the one vertex buffer, drawn in their order with a change of
    // texture between them.
    for (const auto& [texture, first, count] : batches.Batches()) {
        texture->Bind(0);
        glDrawArrays(GL_TRIANGLES, first, count);
    }
    glBindVertexArray(0);
}

void Painter::CoverTarget()
{
    // The core profile demands a bound vertex array even for a draw without attributes.
    glBindVertexArray(_emptyLayout.Name());
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

} // namespace Engine
