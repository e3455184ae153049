#pragma once

namespace Engine {

enum class ShadowKind { None, Hard, Soft };

/// What trades looks for speed. It may change between any two frames.
struct RenderQuality {
    ShadowKind shadows = ShadowKind::Soft;
    /// Texels along a side. The map covers what the camera sees, so fewer make softer edges.
    int shadowMapSize = 1024;
    /// For each pixel, to smooth edges. 1 for none.
    int samples = 4;
    /// Models lose their bevels and fine curves, and with them half of their triangles.
    bool coarseMeshes = false;
    /// Dark lines along the edges of things.
    bool outlines = false;

    bool operator==(const RenderQuality&) const = default;
};

} // namespace Engine
