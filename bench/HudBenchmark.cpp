#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Economy/Hud/SettingsButtonHudService.h"
#include "Game/Services/Screens/UIService.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

/// From the click to its quads, with layout and texts.
void OpenSettingsPopup(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    for (auto _ : state) {
        Container::Innermost().Resolve<SettingsButtonHudService>().ShowSettingsPopup();
        UiPopup& popup = *Container::Innermost().Resolve<UIService>().GetScreen(UIScreenType::SettingsPopup);
        popup.CompleteShowSequence(); // while it is transparent, it has no quads
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrames();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenSettingsPopup)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// A whole frame of a level in which nothing happens. The HUD must not be worked out again.
void QuietHudFrame(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    game.RunFrames(300);

    const int64_t version = CanvasSystem::Current().ScreenBatch().version;
    for (auto _ : state) {
        game.RunFrames();
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);
    }
    state.counters["rebuilds"] = static_cast<double>(CanvasSystem::Current().ScreenBatch().version - version);
}
BENCHMARK(QuietHudFrame)->Iterations(600)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
