#pragma once

#include "Engine/Render/MeshBatches.h"
#include "Engine/Render/RenderTarget.h"
#include "Engine/Render/Shader.h"

namespace Engine {

class DrawList;
class Painter;
struct Views;

/// How far the sun's light gets. Most of what casts a shadow stands still, and is kept from picture to picture.
class ShadowMap {
public:
    /// Draws what moves over a copy of what stands still. That is drawn again only if something in it has changed, or
    /// it has to cover other ground.
    void Refresh(Painter& painter, const DrawList& list, const Views& views);

    void Bind(int unit) { _result.BindDepthForComparing(unit); }
    void WarmUp() { _shader.Use(); }

private:
    void Draw(Painter& painter, const MeshBatches& casters);

    MeshBatches _stillCasters;
    Matrix _sun{1};
    int _texels = 0;

    RenderTarget _still{RenderTarget::Holds::Depth};
    RenderTarget _result{RenderTarget::Holds::Depth};
    Shader _shader{"shadow.vert", "shadow.frag"};
};

} // namespace Engine
