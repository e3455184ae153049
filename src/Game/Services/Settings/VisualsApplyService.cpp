/*
 * Copies the outline and shadow settings into the renderer's quality while a mode runs.
 * `StartLevel` applies the current values and then follows changes; disposal ends the following
 * and undoes the outline. Every change reads the whole quality, alters its own fields and writes
 * it back, so the other fields survive.
 */
#include "Game/Services/Settings/VisualsApplyService.h"

#include "Engine/Render/Renderer.h"
#include "Game/Services/Settings/VisualsSettingsService.h"

namespace Game {
namespace {

constexpr int LowResolution = 512;
constexpr int HighResolution = 2048;

} // namespace

VisualsApplyService::VisualsApplyService(const VisualsSettingsService& settings)
    : _settings(settings), _renderer(Renderer::Current()), _initialOutline(_renderer.Quality().outlines)
{
}

void VisualsApplyService::StartLevel()
{
    ApplyOutline(_settings.OutlineEnabled());
    ApplyShadows(_settings.Shadows());
    // Bound to this object, so a later mode's service doesn't compete with a disposed one.
    _settings.OnOutlineChanged().Subscribe(*this, [this](bool isEnabled) { ApplyOutline(isEnabled); });
    _settings.OnShadowsChanged().Subscribe(*this, [this](ShadowMode mode) { ApplyShadows(mode); });
}

void VisualsApplyService::OnDispose()
{
    RenderQuality quality = _renderer.Quality();
    quality.outlines = _initialOutline;
    // Only switched-off shadows go back to the default; soft or hard ones stay as they were last
    // applied, with their map size.
    if (quality.shadows == ShadowKind::None)
        quality.shadows = RenderQuality().shadows;
    _renderer.SetQuality(quality);
}

void VisualsApplyService::ApplyOutline(bool isEnabled)
{
    RenderQuality quality = _renderer.Quality();
    quality.outlines = isEnabled;
    _renderer.SetQuality(quality);
}

void VisualsApplyService::ApplyShadows(ShadowMode mode)
{
    RenderQuality quality = _renderer.Quality();
    switch (mode) {
    // The map size is left alone, as nothing is drawn into it.
    case ShadowMode::Off: quality.shadows = ShadowKind::None; break;
    case ShadowMode::SoftLowRes:
        quality.shadows = ShadowKind::Soft;
        quality.shadowMapSize = LowResolution;
        break;
    case ShadowMode::HardHighRes:
        quality.shadows = ShadowKind::Hard;
        quality.shadowMapSize = HighResolution;
        break;
    }
    _renderer.SetQuality(quality);
}

} // namespace Game
