/*
 * Keeps a framebuffer whose attachments are rebuilt when the size or the sample count changes.
 * With one sample they are textures, which can be bound for shaders; with more they are
 * renderbuffers, whose content gets out by a copy into the target in use. So `Use` comes first,
 * and it leaves this target bound for what is drawn next.
 */
#include "Engine/Render/RenderTarget.h"

#include <epoxy/gl.h>
#include <fmt/core.h>

#include <stdexcept>

namespace Engine {
namespace {

/// No pass reads from this unit, so making a texture there disturbs none.
constexpr int SpareUnit = 7;

// Leaves the unit active and the texture bound to it, which `Attach` relies on when it then gives
// the texture its storage.
void BindTexture(int unit, GlObject& texture, GLint filter)
{
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, texture.Name());
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

} // namespace

// Renderbuffers need just the attachment point and the storage; channels and type are for
// `glTexImage2D`.
struct RenderTarget::Layout {
    GLenum point, storage, channels, type;
};

void RenderTarget::Use(glm::ivec2 size, int samples)
{
    // Asked before `Name()`, which makes the framebuffer if there is none.
    const bool fits = _framebuffer.Exists() && size == _size && samples == _samples;
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer.Name());
    glViewport(0, 0, size.x, size.y);
    if (fits)
        return;

    _size = size;
    _samples = samples;
    if (_holds == Holds::Depth) {
        // Without a colour attachment, a framebuffer that still names one to draw to or read from
        // can count as incomplete.
        const GLenum none = GL_NONE;
        glDrawBuffers(1, &none);
        glReadBuffer(none);
    } else {
        Attach(_color, {GL_COLOR_ATTACHMENT0, GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE});
    }
    if (_holds != Holds::Color)
        Attach(_depth, {GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL, GL_UNSIGNED_INT_24_8});

    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
        // Otherwise the next call with the same size and samples would take the broken framebuffer
        // for one that fits.
        _framebuffer.Reset();
        throw std::runtime_error(
            fmt::format("The graphics driver can't draw {} x {} pixels with {} samples", size.x, size.y, samples));
    }
}

void RenderTarget::Attach(Attachment& attachment, const Layout& layout)
{
    // Both go, since a new sample count may switch from one kind to the other.
    attachment.texture.Reset();
    attachment.samples.Reset();
    if (_samples > 1) {
        GLint mostSamples = 0;
        glGetIntegerv(GL_MAX_SAMPLES, &mostSamples);
        glBindRenderbuffer(GL_RENDERBUFFER, attachment.samples.Name());
        // The driver's limit caps the storage, but `_samples` keeps what was asked for. Asking for
        // 8 where 4 is the most thus does not rebuild the target at every use.
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(_samples, mostSamples), layout.storage, _size.x,
                                         _size.y);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, layout.point, GL_RENDERBUFFER, attachment.samples.Name());
    } else {
        BindTexture(SpareUnit, attachment.texture, GL_NEAREST);
        glTexImage2D(GL_TEXTURE_2D, 0, layout.storage, _size.x, _size.y, 0, layout.channels, layout.type, nullptr);
        glFramebufferTexture2D(GL_FRAMEBUFFER, layout.point, GL_TEXTURE_2D, attachment.texture.Name(), 0);
    }
}

void RenderTarget::CopyColor()
{
    Copy(GL_COLOR_BUFFER_BIT);
}

void RenderTarget::CopyDepth()
{
    Copy(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT); // they share their bytes: both together are a plain copy
}

void RenderTarget::Copy(unsigned buffers)
{
    // Only the reading side is bound, so the target in use stays the one that is drawn into.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer.Name());
    glBlitFramebuffer(0, 0, _size.x, _size.y, 0, 0, _size.x, _size.y, buffers, GL_NEAREST);
}

void RenderTarget::BindColor(int unit)
{
    BindTexture(unit, _color.texture, GL_LINEAR);
}

void RenderTarget::BindDepth(int unit)
{
    BindTexture(unit, _depth.texture, GL_NEAREST);
}

void RenderTarget::BindDepthForComparing(int unit)
{
    // While comparing, linear filtering blends the results of neighbouring tests instead of their
    // depths, which softens the shadow's edge.
    BindTexture(unit, _depth.texture, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
}

} // namespace Engine
