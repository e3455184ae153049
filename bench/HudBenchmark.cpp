/*
 * Times the HUD in two ways, each in a game of its own: the opening of the settings popup, through
 * the shared MeasureOpening, and a frame in which nothing happens. The second also reports how far
 * the version of the screen batch has moved.
 */
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Economy/Hud/SettingsButtonHudService.h"
#include "Game/Services/Screens/UIService.h"
#include "PopupOpening.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

void OpenSettingsPopup(benchmark::State& state)
{
    MeasureOpening(state, UIScreenType::SettingsPopup,
                   [](Container& scope) { scope.Resolve<SettingsButtonHudService>().ShowSettingsPopup(); });
}
BENCHMARK(OpenSettingsPopup)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// A whole frame of a level in which nothing happens. The HUD must not be worked out again.
void QuietHudFrame(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    game.RunFrames(300);

    // Read after 300 frames, so that what changes while the level settles is not counted as a
    // rebuild.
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
