/*
 * Draws batches of canvas quads with OpenGL, each quad as one instance of a four-vertex strip.
 * Before a draw it brings the glyph atlas, the sprite pages and the quad buffer up to date, and
 * sends only what has changed unless a texture must be made anew. The quads of the world and of
 * the screen have a buffer each but share both textures and the shader. Sprites are bound to
 * texture unit 0 and glyphs to unit 1, and the shader is told the same numbers.
 */
#include "Engine/CanvasPass/CanvasPass.h"

#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Fonts.h"
#include "Engine/Canvas/LivePicture.h"
#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Bitmap.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Window/Screen.h"

#include <epoxy/gl.h>

namespace Engine {

namespace {

constexpr int Channels = 4;

// The game's sprites fit on these. More cost a hitch, for all are sent again.
constexpr int FirstPages = 4;

// Maps pixel 0 to -1 and the far edge to 1: on a width of 1920, x = 480 gives 480 * 2 / 1920 - 1 =
// -0.5. Depth becomes 0.
Matrix PixelsToClip()
{
    const Vector2 scale = 2.f / Screen::Size();
    return {{scale.x, 0, 0, 0}, {0, scale.y, 0, 0}, {0, 0, 0, 0}, {-1, -1, 0, 1}};
}

void SetFilters(GLenum target, GLint whenShrunk)
{
    glTexParameteri(target, GL_TEXTURE_MIN_FILTER, whenShrunk);
    glTexParameteri(target, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(target, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(target, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

/// With its margin, rows from the top, alpha multiplied in.
std::vector<uint8_t> Padded(const Bitmap& bitmap, glm::ivec2 size)
{
    std::vector<uint8_t> texels(static_cast<size_t>(size.x) * size.y * Channels);
    uint8_t* texel = texels.data();
    const int lastColumn = bitmap.Width() - 1, lastRow = bitmap.Height() - 1;
    for (int y = 0; y < size.y; ++y) {
        // Clamping repeats the edge pixels in the margin, so that filtering at the edge of a
        // sprite does not blend in its neighbour on the page. Bitmap rows run from the bottom,
        // hence the flip.
        const uint8_t* row = bitmap.At(0, lastRow - std::clamp(y - SpriteAtlas::Margin, 0, lastRow)).data();
        for (int x = 0; x < size.x; ++x) {
            const uint8_t* pixel = row + std::clamp(x - SpriteAtlas::Margin, 0, lastColumn) * Channels;
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
            for (int channel = 0; channel < 3; ++channel)
                *texel++ = static_cast<uint8_t>((pixel[channel] * pixel[3] + 127) / 255);
            *texel++ = pixel[3];
        }
    }
    return texels;
}

// Averages two by two texels into one, so both sides of the size must be even. Since alpha is
// already multiplied in, clear texels lend no colour to their neighbours.
std::vector<uint8_t> Halved(const std::vector<uint8_t>& texels, glm::ivec2 size)
{
    std::vector<uint8_t> halved(texels.size() / 4);
    uint8_t* texel = halved.data();
    const int stride = size.x * Channels;
    for (int y = 0; y < size.y; y += 2) {
        for (int x = 0; x < size.x; x += 2) {
            const uint8_t* upper = &texels[y * stride + x * Channels];
            const uint8_t* lower = upper + stride;
            for (int i = 0; i < Channels; ++i)
                *texel++ =
                    static_cast<uint8_t>((upper[i] + upper[i + Channels] + lower[i] + lower[i + Channels] + 2) / 4);
        }
    }
    return halved;
}

// The smaller levels are made here: OpenGL could only make them for all pages at once.
void Send(const Bitmap& picture, const SpriteAtlas::Place& place)
{
    std::vector<uint8_t> texels = Padded(picture, place.paddedSize);
    for (int level = 0; level < SpriteAtlas::Levels; ++level) {
        // The padded corner and size must divide by two for each smaller level, or the shift would
        // cut off texels.
        const glm::ivec2 corner = (place.corner - SpriteAtlas::Margin) >> level;
        const glm::ivec2 size = place.paddedSize >> level;
        if (level > 0)
            texels = Halved(texels, size * 2);
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, corner.x, corner.y, place.page, size.x, size.y, 1, GL_RGBA,
                        GL_UNSIGNED_BYTE, texels.data());
    }
}

void DescribeQuads()
{
    constexpr std::pair<GLint, size_t> Attributes[] = {
        {3, offsetof(CanvasQuad, corner)},     {3, offsetof(CanvasQuad, right)},     {3, offsetof(CanvasQuad, up)},
        {4, offsetof(CanvasQuad, texels)},     {4, offsetof(CanvasQuad, color)},     {4, offsetof(CanvasQuad, look)},
        {2, offsetof(CanvasQuad, maskCorner)}, {4, offsetof(CanvasQuad, maskSides)}, {4, offsetof(CanvasQuad, inTurn)},
    };
    GLuint location = 0;
    for (const auto& [floats, offset] : Attributes) {
        // The pointer call records the buffer bound at that moment in the bound vertex array, so
        // Bind must bind both first.
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, floats, GL_FLOAT, GL_FALSE, sizeof(CanvasQuad),
                              reinterpret_cast<void*>(offset));
        // Steps on once per quad, not per vertex.
        glVertexAttribDivisor(location++, 1);
    }
}

} // namespace

CanvasPass::CanvasPass(const Renderer& renderer, CanvasSystem& canvases) : _canvases(canvases), _fonts(Fonts::Current())
{
    renderer.OnDrawInWorld().Subscribe(
        *this, [this](const Camera& camera) { Draw(_canvases.WorldBatch(camera), _world, camera.WorldToClip()); });
    renderer.OnDrawOverlay().Subscribe(*this, [this] { Draw(_canvases.ScreenBatch(), _screen, PixelsToClip()); });
}

void CanvasPass::Draw(const CanvasBatch& batch, QuadBuffer& quads, const Matrix& toClip)
{
    // Changed glyph rows and live pictures then wait for the next draw that has quads.
    if (batch.quads.empty())
        return;
    BindGlyphs();
    BindSprites();
    Bind(batch, quads);
    _shader.Use();
    _shader.Set("toClip", toClip);
    _shader.Set("sprites", 0);
    _shader.Set("glyphs", 1);
    _shader.Set("spread", static_cast<float>(DistanceField::Spread));
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(batch.quads.size()));
    glBindVertexArray(0);
}

void CanvasPass::Bind(const CanvasBatch& batch, QuadBuffer& quads)
{
    const bool isNew = !quads.array.Exists();
    glBindVertexArray(quads.array.Name());
    glBindBuffer(GL_ARRAY_BUFFER, quads.buffer.Name());
    if (isNew)
        DescribeQuads();
    // The exchange stands first so that it runs for a new buffer too. A new one is filled even if
    // its batch has version 0, where the buffer also starts.
    if (std::exchange(quads.version, batch.version) != batch.version || isNew)
        glBufferData(GL_ARRAY_BUFFER, std::span(batch.quads).size_bytes(), batch.quads.data(), GL_DYNAMIC_DRAW);
}

void CanvasPass::BindSprites()
{
    const SpriteAtlas& atlas = _canvases.Sprites();
    const bool needsRoom = !_sprites.Exists() || atlas.PageCount() > _spritePages;
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, _sprites.Name());
    if (needsRoom) {
        // One page is spare, so five pages get room for six. The new storage is empty, so the
        // sprites are sent from the first again.
        _spritePages = std::max(FirstPages, atlas.PageCount() + 1);
        _spritesSent = 0;
        for (int level = 0; level < SpriteAtlas::Levels; ++level) {
            const int size = SpriteAtlas::PageSize >> level;
            glTexImage3D(GL_TEXTURE_2D_ARRAY, level, GL_RGBA8, size, size, _spritePages, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                         nullptr);
        }
        // Else OpenGL would expect levels down to a single texel.
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAX_LEVEL, SpriteAtlas::Levels - 1);
        SetFilters(GL_TEXTURE_2D_ARRAY, GL_LINEAR_MIPMAP_LINEAR);
    }
    // The count sent is also the index of the next, so places may only be added at the end.
    for (; _spritesSent < atlas.Places().size(); ++_spritesSent) {
        const SpriteAtlas::Place& place = atlas.Places()[_spritesSent];
        Guarded("Loading a sprite", [&] { Send(Bitmap::Load(place.sprite->Path()), place); });
    }
    // The flag is cleared before needsRoom is looked at. The other way round, it would stay set,
    // and the picture would be sent again at the next draw.
    for (const auto& picture : atlas.LivePictures())
        if (std::exchange(picture->hasChanged, false) || needsRoom)
            Send(picture->pixels, picture->place);
}

void CanvasPass::BindGlyphs()
{
    const std::vector<uint8_t>& atlas = _fonts.Atlas();
    const int rows = static_cast<int>(atlas.size()) / Fonts::AtlasWidth;
    // Taken even when the whole atlas is sent below, or the same rows would go again next time.
    const auto [first, end] = _fonts.TakeChangedRows();
    const bool needsRoom = !_glyphs.Exists() || rows != _glyphRows;
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, _glyphs.Name());
    if (needsRoom) {
        _glyphRows = rows;
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Fonts::AtlasWidth, rows, 0, GL_RED, GL_UNSIGNED_BYTE, atlas.data());
        SetFilters(GL_TEXTURE_2D, GL_LINEAR);
    } else if (first < end) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, Fonts::AtlasWidth, end - first, GL_RED, GL_UNSIGNED_BYTE,
                        &atlas[first * Fonts::AtlasWidth]);
    }
}

} // namespace Engine
