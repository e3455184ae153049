#pragma once

#include "Engine/Render/MeshBatches.h"
#include "Engine/Render/RenderTarget.h"
#include "Engine/Render/Shader.h"
#include "Engine/Render/Views.h"

namespace Engine {

class Painter;

/// The built world from above, blurred: which colours and heights surround each spot. It colours the light that comes
/// back from the ground, and darkens corners.
class SurroundingsMap {
public:
    /// Draws it again only if something in it has changed, or it has to cover other ground.
    void Refresh(Painter& painter, const MeshBatches& things, const Views& views);

    void Bind(int unit) { _result.BindColor(unit); }
    void WarmUp();

private:
    void DrawFromAbove(Painter& painter, glm::ivec2 size);
    void AddShadows(Painter& painter, glm::ivec2 size);
    void Blur(Painter& painter, glm::ivec2 size);

    MeshBatches _things;
    Views _views;

    RenderTarget _draft{RenderTarget::Holds::Both};
    RenderTarget _result{RenderTarget::Holds::Color};
    Shader _above{"above.vert", "above.frag"};
    Shader _sunned{"whole.vert", "sunned.frag"};
    Shader _blur{"whole.vert", "blur.frag"};
};

} // namespace Engine
