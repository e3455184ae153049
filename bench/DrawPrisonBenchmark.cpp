#include "BenchmarkGame.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Player/PlayerView.h"
#include "ThreadTime.h"

#include <benchmark/benchmark.h>

#include <cmath>

namespace Game {
namespace {

/// Whole frames of the finished prison in the usual window, while the warden runs up and down between its cells. A
/// display that sets the pace holds the figure at its own rate. The processor's time is that of all threads;
/// "serial" is the milliseconds of the main one, which more cores do not shorten.
void DrawPrison(benchmark::State& state)
{
    BenchmarkGame game(BenchmarkGame::Save::FullPrison, Display::Window);
    game.Start();
    Renderer::Current().SetDrawsEveryFrame(false);
    while (!game.IsInGameplay())
        game.RunFrames();

    SceneObject& warden = Scene::Current().FindComponents<PlayerView>().at(0)->Object();
    const auto walk = [&](float seconds) { warden.SetPosition({0, 0, 28 - 12 * std::cos(seconds / 3)}); };
    walk(0);
    game.RunFrames(10 * 60);
    Renderer::Current().SetDrawsEveryFrame(true);
    game.RunFrames(5);

    float frames = 0;
    const double start = ThreadMilliseconds();
    for (auto _ : state) {
        walk(++frames / 60);
        game.RunFrames();
    }
    state.counters["fps"] = {frames, benchmark::Counter::kIsRate};
    state.counters["serial"] = (ThreadMilliseconds() - start) / frames;
}
BENCHMARK(DrawPrison)->Iterations(300)->UseRealTime()->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Game
