#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

/// All the switches of OpenGL that passes differ in. Each pass applies its own, and so depends on none before it.
struct GlState {
    bool depthTest = false;
    bool depthWrite = false;
    bool colorWrite = true;
    bool cullBackFaces = false;
    /// For colours with alpha multiplied in.
    bool blend = false;
    /// Pushes faces away from the viewer, the steeper the more.
    bool depthOffset = false;

    void Apply() const;
};

/// Fills the target that is in use with a colour, and clears its depth and stencil. It changes the state.
void ClearTarget(Color color);

} // namespace Engine
