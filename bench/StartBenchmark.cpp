#include "BenchmarkGame.h"
#include "Engine/Core/FramePace.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace Game {
namespace {

using Steady = std::chrono::steady_clock;
using namespace std::chrono_literals;

/// What a player waits for, without drawing: frames are paced as in the program, and workers take their real time.
/// It runs once, and is true only as the first of its process, for models and pictures stay in memory.
void StartToGameplay(benchmark::State& state, BenchmarkGame::Save save)
{
    for (auto _ : state) {
        BenchmarkGame game(save);
        const Steady::time_point start = Steady::now();
        game.Start();
        for (Steady::time_point last = Steady::now(); !game.IsInGameplay();) {
            if (last - start > 60s)
                return state.SkipWithError("The game does not reach the level");
            std::this_thread::sleep_until(last + std::chrono::duration<double>(FramePace::Current().FrameSeconds()));
            const Steady::time_point now = Steady::now();
            game.Loop().RunFrame(std::chrono::duration<double>(now - std::exchange(last, now)).count());
        }
        state.SetIterationTime(std::chrono::duration<double>(Steady::now() - start).count());
        state.counters["frames"] = static_cast<double>(Clock::FrameNumber());
    }
}

void Once(benchmark::internal::Benchmark* benchmark)
{
    benchmark->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(StartToGameplay, NewGame, BenchmarkGame::Save::None)->Apply(Once);
BENCHMARK_CAPTURE(StartToGameplay, FullPrison, BenchmarkGame::Save::FullPrison)->Apply(Once);
BENCHMARK_CAPTURE(StartToGameplay, Finished, BenchmarkGame::Save::Finished)->Apply(Once);
BENCHMARK_CAPTURE(StartToGameplay, Migrated, BenchmarkGame::Save::OfVersion_1_8_0)->Apply(Once);

} // namespace
} // namespace Game
