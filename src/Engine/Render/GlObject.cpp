/*
 * Makes and deletes OpenGL objects of several kinds behind one interface. `Name` makes the object
 * on first use and notes the number of the context it belongs to; `Exists` compares that with the
 * current one, so a new context leads to a new object.
 */
#include "Engine/Render/GlObject.h"

#include "Engine/Window/Window.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

GLuint Create(GlObject::Kind kind)
{
    GLuint name = 0;
    switch (kind) {
        using enum GlObject::Kind;
    case Buffer: glGenBuffers(1, &name); break;
    case VertexArray: glGenVertexArrays(1, &name); break;
    case Texture: glGenTextures(1, &name); break;
    case Framebuffer: glGenFramebuffers(1, &name); break;
    case Renderbuffer: glGenRenderbuffers(1, &name); break;
    case Program: name = glCreateProgram(); break;
    }
    return name;
}

void Delete(GlObject::Kind kind, GLuint name)
{
    switch (kind) {
        using enum GlObject::Kind;
    case Buffer: glDeleteBuffers(1, &name); break;
    case VertexArray: glDeleteVertexArrays(1, &name); break;
    case Texture: glDeleteTextures(1, &name); break;
    case Framebuffer: glDeleteFramebuffers(1, &name); break;
    case Renderbuffer: glDeleteRenderbuffers(1, &name); break;
    case Program: glDeleteProgram(name); break;
    }
}

} // namespace

// With its context set to 0 the source counts as not made, so its destructor deletes nothing.
GlObject::GlObject(GlObject&& other) noexcept
    : _kind(other._kind), _name(other._name), _context(std::exchange(other._context, 0))
{
}

bool GlObject::Exists() const
{
    // Without a window both numbers can be 0, which must not pass for a match.
    return _context != 0 && _context == Window::ContextNumber();
}

unsigned GlObject::Name()
{
    if (!Exists()) {
        if (Window::ContextNumber() == 0)
            throw std::logic_error("Drawing needs a Window, which may be an offscreen one");
        _name = Create(_kind);
        _context = Window::ContextNumber();
    }
    return _name;
}

void GlObject::Reset()
{
    // In another context the same name may belong to a different object, so it is deleted only in
    // its own.
    if (Exists())
        Delete(_kind, _name);
    _context = 0;
}

} // namespace Engine
