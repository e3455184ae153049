/*
 * Draws the things from above and works the picture over in passes that depend on their order.
 * DrawFromAbove fills the draft, AddShadows reads that into the result, and Blur goes back through
 * the draft to end in the result, which is what Bind offers. The inputs are kept, and as long as
 * they stay equal the old picture does.
 */
#include "Engine/Render/SurroundingsMap.h"

#include "Engine/Render/GlState.h"
#include "Engine/Render/Painter.h"

namespace Engine {
namespace {

constexpr float TexelsInAMetre = 8;

/// Where nothing stands: grey, and as low as can be.
constexpr Color Nothing{0.6f, 0.6f, 0.6f, 0};

} // namespace

void SurroundingsMap::Refresh(Painter& painter, const MeshBatches& things, const Views& views)
{
    if (views.above == _views.above && views.toSun == _views.toSun && things == _things)
        return;
    _things.CopyFrom(things);
    _views = views;

    // A side of 64 metres gives 512 texels.
    const glm::ivec2 size(views.aboveSide * TexelsInAMetre);
    DrawFromAbove(painter, size);
    GlState{}.Apply();
    AddShadows(painter, size);
    Blur(painter, size);
}

void SurroundingsMap::WarmUp()
{
    for (Shader* shader : {&_above, &_sunned, &_blur})
        shader->Use();
}

void SurroundingsMap::DrawFromAbove(Painter& painter, glm::ivec2 size)
{
    _draft.Use(size);
    ClearTarget(Nothing);
    GlState{.depthTest = true, .depthWrite = true}.Apply();
    _above.Use();
    _above.Set("above", _views.above);
    painter.Draw(_things);
}

void SurroundingsMap::AddShadows(Painter& painter, glm::ivec2 size)
{
    constexpr float StepInMetres = 0.18f;
    _result.Use(size);
    _draft.BindColor(0);
    _sunned.Use();
    // One step toward the sun, from world to texture coordinates. The 0 as fourth component leaves
    // out the matrix's translation. Clip space is 2 wide and a texture 1, hence the halves; z is
    // negated because it falls with height.
    _sunned.Set("toSun", Vector3(_views.above * Vector4(_views.toSun * StepInMetres, 0)) * Vector3(0.5f, 0.5f, -0.5f));
    painter.CoverTarget();
}

void SurroundingsMap::Blur(Painter& painter, glm::ivec2 size)
{
    const auto blur = [&](RenderTarget& from, RenderTarget& to, Vector2 direction) {
        to.Use(size);
        from.BindColor(0);
        _blur.Set("along", direction / Vector2(size));
        painter.CoverTarget();
    };
    _blur.Use();
    // Across, then along: a target cannot be read while it is drawn to, so the two take turns.
    blur(_result, _draft, {1, 0});
    blur(_draft, _result, {0, 1});
}

} // namespace Engine
