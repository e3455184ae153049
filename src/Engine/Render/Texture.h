#pragma once

#include "Engine/Render/Bitmap.h"
#include "Engine/Render/GlObject.h"

namespace Engine {

/// A picture to draw with. It goes to the graphics chip when it is first bound, so it can be made without a window.
///
/// In a shader, (0, 0) is its lower left corner. `Rgba` arrives with alpha multiplied in, which keeps edges clean when
/// it is filtered, and with mipmaps; `Grey` arrives in the red channel, without.
class Texture {
public:
    explicit Texture(Bitmap bitmap) : _bitmap(std::move(bitmap)) {}

    /// A picture of the content, read once: "sprites/icons/Gem.png". Throws if it is missing or broken.
    /// Any thread may call it.
    static const Texture& Load(std::string_view name);

    /// One white pixel.
    static const Texture& White();
    /// A white spot that fades toward its rim.
    static const Texture& SoftDot();

    int Width() const { return _bitmap.Width(); }
    int Height() const { return _bitmap.Height(); }

    void Bind(int unit) const;

private:
    void Upload() const;

    Bitmap _bitmap;
    mutable GlObject _texture{GlObject::Kind::Texture};
};

} // namespace Engine
