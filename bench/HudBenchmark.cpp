#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Runtime/Runtime.h"
#include "Game/Boot/StartGame.h"
#include "Game/Hud/SettingsButtonHudService.h"
#include "Game/Modes/GameModeService.h"
#include "Game/Screens/UIService.h"
#include "Game/Tutorial/TutorialOptions.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

/// A new game without the tutorial, just after the loading screen.
class FreshGame {
public:
    FreshGame()
    {
        _runtime.Play(StartGame({.game = [](ContainerBuilder& builder) {
            builder.Instance(std::make_shared<TutorialOptions>(TutorialOptions{.IsOn = false}));
        }}));
        for (const GameModeService* modes = nullptr; !modes || modes->LoadingState() != LoadingState::Gameplay;) {
            RunFrame();
            modes = Container::Innermost().ResolveOrNull<GameModeService>();
        }
    }

    void RunFrame() { _runtime.Loop().SimulateFrame(1 / 60.0); }

private:
    TemporaryFolder _data;
    Runtime _runtime{{.dataFolder = _data.Path()}};
};

/// From the click to its quads, with layout and texts.
void OpenSettingsPopup(benchmark::State& state)
{
    FreshGame game;
    for (auto _ : state) {
        Container::Innermost().Resolve<SettingsButtonHudService>().ShowSettingsPopup();
        UiPopup& popup = *Container::Innermost().Resolve<UIService>().GetScreen(UIScreenType::SettingsPopup);
        popup.CompleteShowSequence(); // while it is transparent, it has no quads
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrame();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenSettingsPopup)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// A whole frame of a level in which nothing happens. The HUD must not be worked out again.
void QuietHudFrame(benchmark::State& state)
{
    FreshGame game;
    for (int frame = 0; frame < 300; ++frame)
        game.RunFrame();

    const int64_t version = CanvasSystem::Current().ScreenBatch().version;
    for (auto _ : state) {
        game.RunFrame();
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);
    }
    state.counters["rebuilds"] = static_cast<double>(CanvasSystem::Current().ScreenBatch().version - version);
}
BENCHMARK(QuietHudFrame)->Iterations(600)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
