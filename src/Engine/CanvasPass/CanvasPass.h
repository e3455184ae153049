/*
 * Holds the OpenGL objects for canvas quads and their textures, with notes of what was last sent,
 * so that a draw need send only changes.
 */
#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Render/GlObject.h"
#include "Engine/Render/Shader.h"

namespace Engine {

class CanvasSystem;
class Fonts;
class Renderer;
struct CanvasBatch;

/// Draws the canvases in two calls: one for those in the world, one for those on the screen.
class CanvasPass final : public BaseDisposable {
public:
    CanvasPass(const Renderer& renderer, CanvasSystem& canvases);

private:
    struct QuadBuffer {
        GlObject array{GlObject::Kind::VertexArray};
        GlObject buffer{GlObject::Kind::Buffer};
        int64_t version = 0;
    };

    void Draw(const CanvasBatch& batch, QuadBuffer& quads, const Matrix& toClip);
    static void Bind(const CanvasBatch& batch, QuadBuffer& quads);
    void BindSprites();
    void BindGlyphs();

    CanvasSystem& _canvases;
    Fonts& _fonts;
    Shader _shader{"canvas.vert", "canvas.frag"};
    QuadBuffer _world;
    QuadBuffer _screen;

    GlObject _sprites{GlObject::Kind::Texture};
    // The room in the texture, which can be more pages than the atlas has filled.
    int _spritePages = 0;
    // Starts again from 0 when the texture is made larger.
    size_t _spritesSent = 0;

    GlObject _glyphs{GlObject::Kind::Texture};
    int _glyphRows = 0;
};

} // namespace Engine
