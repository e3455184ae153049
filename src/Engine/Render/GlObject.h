#pragma once

namespace Engine {

/// Owns one object of OpenGL. It is made when first asked for, and counts as not made once its context is gone, so
/// whatever holds one also works in a run without a window.
class GlObject {
public:
    enum class Kind { Buffer, VertexArray, Texture, Framebuffer, Renderbuffer, Program };

    explicit GlObject(Kind kind) : _kind(kind) {}
    GlObject(GlObject&& other) noexcept;
    GlObject& operator=(GlObject&&) = delete;
    ~GlObject() { Reset(); }

    bool Exists() const;

    /// What OpenGL calls it. Needs a window.
    unsigned Name();

    void Reset();

private:
    Kind _kind;
    unsigned _name = 0;
    int _context = 0;
};

} // namespace Engine
