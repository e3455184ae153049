/*
 * Follows the renderer's quality through two modes that share one settings service, with a change
 * of settings between them.
 */
#include "Game/Services/Settings/VisualsApplyService.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Scene.h"
#include "Game/Services/Settings/VisualsSettingsService.h"

namespace Game {
namespace {

using VisualsApplyServiceTest = EngineTest;

TEST_F(VisualsApplyServiceTest, TheRendererFollowsTheSettingsWhileAModeRuns)
{
    Start<Scene>();
    // A reference, so `look` sees each later change, while `before` is a copy to compare with.
    const RenderQuality& quality = Start<Renderer>().Quality();
    const RenderQuality before = quality;
    const auto look = [&] { return std::tuple(quality.shadows, quality.shadowMapSize, quality.outlines); };
    auto& settings = Start<VisualsSettingsService>(VisualsSettingsContent{.OutlineEnabled = true});

    auto& firstMode = Start<VisualsApplyService>(settings);
    firstMode.StartLevel();
    EXPECT_EQ(look(), std::tuple(ShadowKind::None, before.shadowMapSize, true));

    firstMode.Dispose();
    // Nobody applies this while no mode runs; the second mode picks it up from the settings when
    // it starts.
    settings.SetShadows(ShadowMode::HardHighRes);
    EXPECT_EQ(quality, before);

    Start<VisualsApplyService>(settings).StartLevel();
    EXPECT_EQ(look(), std::tuple(ShadowKind::Hard, 2048, true));

    settings.SetShadows(ShadowMode::SoftLowRes);
    settings.SetOutline(false);
    EXPECT_EQ(look(), std::tuple(ShadowKind::Soft, 512, false));
}

} // namespace
} // namespace Game
