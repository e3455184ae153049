#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Render/Environment.h"
#include "Engine/Render/NightLights.h"
#include "Engine/Render/Painter.h"
#include "Engine/Render/RenderQuality.h"
#include "Engine/Render/ShadowMap.h"
#include "Engine/Render/SurroundingsMap.h"

namespace Engine {

class Camera;

/// Draws the lit world. docs/drawing.md tells the recipe.
class WorldPass {
public:
    /// Gives the target that holds the picture. `onDrawInWorld` is emitted when the solid world stands.
    RenderTarget& Draw(const Camera& camera, const RenderQuality& quality, Subject<Camera>& onDrawInWorld);

    void WarmUp();

private:
    static std::array<Shader, 3> WorldShaders(const std::string& keyword);

    void UseTarget();
    void UseWorldShader();
    void DrawSolid();
    void DrawOutlines(const Camera& camera);
    void DrawSprites(const SpriteBatches& sprites);
    void DrawSeeThrough();

    // Of the picture that is being drawn
    RenderQuality _quality;
    Lighting _lighting;
    Views _views;
    DrawList _list;

    Painter _painter;
    SurroundingsMap _surroundings;
    ShadowMap _shadowMap;
    RenderTarget _target{RenderTarget::Holds::Both};
    RenderTarget _depthCopy{RenderTarget::Holds::Depth};

    /// By `ShadowKind`.
    std::array<Shader, 3> _world = WorldShaders("");
    /// The same at night. These are only compiled when one falls.
    std::array<Shader, 3> _worldAtNight = WorldShaders(NightLights::NightZoneKeyword);
    Shader _outline{"whole.vert", "outline.frag"};
    Shader _sprite{"sprite.vert", "sprite.frag"};
};

} // namespace Engine
