/*
 * Draws one picture of the world into `_target`. `Draw` first sets the members that describe the
 * picture, for the later steps read them instead of taking arguments. The solid things come next,
 * because they clear the target and leave the depth that what follows is tested against.
 * See-through things come last, so that they blend over all the rest. Each step applies its own
 * `GlState` and shader, and `UseTarget` goes back to the picture after something else may have
 * been drawn to.
 */
#include "Engine/Render/WorldPass.h"

#include "Engine/Render/Camera.h"
#include "Engine/Render/GlState.h"
#include "Engine/Render/LinearColor.h"
#include "Engine/Window/Screen.h"

namespace Engine {
namespace {

constexpr int ShadowUnit = 0;
constexpr int SurroundingsUnit = 1;
constexpr int LightMaskUnit = 2;

constexpr GlState BehindSolidThings{.depthTest = true, .blend = true};

/// The fog is x + y × distance, from 0 to 1.
Vector2 FogLine(const Lighting& lighting)
{
    // With a start of 10 and an end of 30 this gives (-0.5, 0.05): 0 at distance 10, 0.5 at 20 and
    // 1 at 30. An end that is not beyond the start gives no fog, and no division by zero.
    const float depth = lighting.FogEnd - lighting.FogStart;
    return depth > 0 ? Vector2(-lighting.FogStart, 1) / depth : Vector2(0);
}

} // namespace

RenderTarget& WorldPass::Draw(const Camera& camera, const RenderQuality& quality, Subject<Camera>& onDrawInWorld)
{
    _quality = quality;
    _painter.SetCoarseMeshes(quality.coarseMeshes);
    _lighting = Environment::CurrentLighting();
    _views = Views(camera, _lighting.ToSun, quality.shadowMapSize);
    _list.Collect(_views, camera.CullingMask());

    _surroundings.Refresh(_painter, _list.surroundings, _views);
    if (quality.shadows != ShadowKind::None)
        _shadowMap.Refresh(_painter, _list, _views);

    DrawSolid();
    if (quality.outlines)
        DrawOutlines(camera);
    DrawSprites(_list.floorSprites);

    BehindSolidThings.Apply();
    onDrawInWorld.Emit(camera);
    // A listener may have drawn into another target.
    UseTarget();

    DrawSprites(_list.sprites);
    DrawSeeThrough();
    return _target;
}

void WorldPass::WarmUp()
{
    _surroundings.WarmUp();
    _shadowMap.WarmUp();
    for (Shader& shader : _world)
        shader.Use();
    for (Shader* shader : {&_outline, &_sprite})
        shader->Use();
}

std::array<Shader, 3> WorldPass::WorldShaders(const std::string& keyword)
{
    const std::string defined = keyword.empty() ? "" : "#define " + keyword + "\n";
    // The order must follow the values of `ShadowKind`, which `UseWorldShader` takes as the index.
    // The line break after the keyword keeps the two defines apart.
    return {{{"world.vert", "world.frag", defined},
             {"world.vert", "world.frag", defined + "#define HARD_SHADOWS"},
             {"world.vert", "world.frag", defined + "#define SOFT_SHADOWS"}}};
}

void WorldPass::UseTarget()
{
    _target.Use(Screen::Size(), _quality.samples);
}

void WorldPass::UseWorldShader()
{
    if (_quality.shadows != ShadowKind::None)
        _shadowMap.Bind(ShadowUnit);
    _surroundings.Bind(SurroundingsUnit);

    const NightLights& night = NightLights::Current();
    Shader& shader = (night.isOn ? _worldAtNight : _world)[static_cast<size_t>(_quality.shadows)];
    shader.Use();
    if (night.isOn)
        night.SendTo(shader, LightMaskUnit);
    shader.Set("shadowMap", ShadowUnit);
    shader.Set("surroundings", SurroundingsUnit);
    shader.Set("camera", _views.camera);
    shader.Set("sunView", _views.sun);
    shader.Set("above", _views.above);
    shader.Set("toSun", _views.toSun);
    shader.Set("sun", ToLinear(_lighting.Sun));
    shader.Set("sky", ToLinear(_lighting.Sky));
    // The same unconverted color that `DrawSolid` clears with, so that far things fade into the
    // background.
    shader.Set("fogColor", Vector3(_lighting.Background.r, _lighting.Background.g, _lighting.Background.b));
    shader.Set("fogLine", FogLine(_lighting));
}

void WorldPass::DrawSolid()
{
    UseTarget();
    ClearTarget(_lighting.Background.WithAlpha(1));
    GlState{.depthTest = true, .depthWrite = true, .cullBackFaces = true}.Apply();
    UseWorldShader();
    _painter.Draw(_list.solid);
}

void WorldPass::DrawOutlines(const Camera& camera)
{
    // The shader reads the depth from a copy, because OpenGL leaves it undefined to sample a
    // texture that is being drawn to.
    _depthCopy.Use(Screen::Size());
    _target.CopyDepth();
    UseTarget();

    GlState{.blend = true}.Apply();
    // Unit 0 is also `ShadowUnit`. `UseWorldShader` binds the shadow map there again before the
    // see-through things need it.
    _depthCopy.BindDepth(0);
    _outline.Use();
    _outline.Set("planes", Vector2(camera.NearPlane(), camera.FarPlane()));
    _painter.CoverTarget();
}

void WorldPass::DrawSprites(const SpriteBatches& sprites)
{
    BehindSolidThings.Apply();
    _sprite.Use();
    _sprite.Set("camera", _views.camera);
    _painter.Draw(sprites);
}

// First only their depth, so that just the nearest surface is blended in and no insides show.
void WorldPass::DrawSeeThrough()
{
    if (_list.seeThrough.Batches().empty())
        return;
    UseWorldShader();
    GlState{.depthTest = true, .depthWrite = true, .colorWrite = false, .cullBackFaces = true}.Apply();
    _painter.Draw(_list.seeThrough);
    // The nearest surface now meets its own depth, so this relies on a depth test that lets equal
    // depth pass.
    GlState{.depthTest = true, .cullBackFaces = true, .blend = true}.Apply();
    _painter.Draw(_list.seeThrough);
}

} // namespace Engine
