/*
 * Makes textures from loaded bitmaps or from pixels computed here, and uploads each at its first
 * Bind. Upload works on whatever texture is bound to the active unit, so Bind calls it last. The
 * bitmap stays in memory afterwards, and Width and Height still read it.
 */
#include "Engine/Render/Texture.h"

#include "Engine/Core/Math.h"
#include "Engine/Render/LoadOnce.h"

#include <epoxy/gl.h>

#include <algorithm>

namespace Engine {
namespace {

// Works on its own copy, so the texture's bitmap keeps its plain colours. It needs four bytes a
// pixel.
Bitmap WithAlphaMultipliedIn(Bitmap bitmap)
{
    const std::span<uint8_t> bytes = bitmap.Bytes();
    // Adding 127 rounds to the nearest: 201 at alpha 128 is 100.9 and becomes 101, not 100.
    for (uint8_t *pixel = bytes.data(), *end = pixel + bytes.size(); pixel != end; pixel += 4)
        for (int channel = 0; channel < 3; ++channel)
            pixel[channel] = static_cast<uint8_t>((pixel[channel] * pixel[3] + 127) / 255);
    return bitmap;
}

} // namespace

const Texture& Texture::Load(std::string_view name)
{
    return LoadOnce(name, [&] { return Texture(Bitmap::Load(name)); });
}

const Texture& Texture::White()
{
    static const Texture white = [] {
        Bitmap pixel(1, 1);
        std::ranges::fill(pixel.Bytes(), 255);
        return Texture(std::move(pixel));
    }();
    return white;
}

const Texture& Texture::SoftDot()
{
    static const Texture dot = [] {
        constexpr int Side = 64;
        Bitmap bitmap(Side, Side);
        std::ranges::fill(bitmap.Bytes(), 255);
        for (int y = 0; y < Side; ++y) {
            for (int x = 0; x < Side; ++x) {
                // Runs from -1 at pixel 0 to 1 at pixel 63, so the spot is centred between the
                // middle pixels.
                const Vector2 place = Vector2(x, y) * 2.f / (Side - 1.f) - 1.f;
                // Falls from 1 in the middle to 0 at the rim; the corners would be negative
                // without the clamp. Halfway out it is 0.75, which squared gives an alpha of 143.
                const float inside = Clamp01(1 - glm::dot(place, place));
                bitmap.At(x, y)[3] = static_cast<uint8_t>(inside * inside * 255);
            }
        }
        return Texture(std::move(bitmap));
    }();
    return dot;
}

void Texture::Bind(int unit) const
{
    // Has to be asked before Name, which creates the texture.
    const bool isNew = !_texture.Exists();
    const GLuint name = _texture.Name();
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, name);
    if (isNew)
        Upload();
}

void Texture::Upload() const
{
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glTexParameteri(GL_TEXTURE_2D, axis, GL_CLAMP_TO_EDGE);
    // Rows follow each other without padding. By default OpenGL expects each to start at a
    // multiple of 4 bytes, which would skew a grey picture 5 pixels wide.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (_bitmap.GetFormat() == Bitmap::Format::Grey) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, Width(), Height(), 0, GL_RED, GL_UNSIGNED_BYTE, _bitmap.Bytes().data());
        // The default filter reads mipmaps, and without them the texture would be incomplete.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    } else {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, Width(), Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     WithAlphaMultipliedIn(_bitmap).Bytes().data());
        glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }
}

} // namespace Engine
