/*
 * Sets the whole drawing state at once, including the switches that are the same for each pass, so
 * nothing set earlier leaks in.
 */
#include "Engine/Render/GlState.h"

#include <epoxy/gl.h>

namespace Engine {
namespace {

void Switch(GLenum feature, bool on)
{
    on ? glEnable(feature) : glDisable(feature);
}

} // namespace

void GlState::Apply() const
{
    Switch(GL_DEPTH_TEST, depthTest);
    // Lets a face that is drawn again at the same depth pass the test.
    glDepthFunc(GL_LEQUAL);
    glDepthMask(depthWrite);
    glColorMask(colorWrite, colorWrite, colorWrite, colorWrite);
    Switch(GL_CULL_FACE, cullBackFaces);
    Switch(GL_BLEND, blend);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    Switch(GL_POLYGON_OFFSET_FILL, depthOffset);
    glPolygonOffset(1.5f, 2);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glStencilMask(~0u);
}

void ClearTarget(Color color)
{
    // `glClear` obeys the write masks and the scissor, so these must be opened first.
    GlState{.depthWrite = true}.Apply();
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

} // namespace Engine
