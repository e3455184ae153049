#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/GlObject.h"

namespace Engine {

/// Something to draw into. With one sample for each pixel, shaders can read it afterwards.
class RenderTarget {
public:
    enum class Holds { Color, Depth, Both };

    explicit RenderTarget(Holds holds) : _holds(holds) {}

    /// What follows is drawn into all of it. It keeps its content unless size or samples differ from the last time.
    void Use(glm::ivec2 size, int samples = 1);

    /// Into the target that is in use, which has the same size. Samples are merged on the way.
    void CopyColor();
    void CopyDepth();

    void BindColor(int unit);
    void BindDepth(int unit);
    /// For a `sampler2DShadow`.
    void BindDepthForComparing(int unit);

private:
    struct Layout;

    struct Attachment {
        GlObject texture{GlObject::Kind::Texture};
        GlObject samples{GlObject::Kind::Renderbuffer};
    };

    void Attach(Attachment& attachment, const Layout& layout);
    void Copy(unsigned buffers);

    Holds _holds;
    glm::ivec2 _size;
    int _samples = 0;
    GlObject _framebuffer{GlObject::Kind::Framebuffer};
    Attachment _color;
    Attachment _depth;
};

} // namespace Engine
