#include "Engine/Container/Container.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Runtime/Runtime.h"
#include "Game/Boot/StartGame.h"
#include "Game/Modes/GameModeService.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace Game {
namespace {

using Steady = std::chrono::steady_clock;
using namespace std::chrono_literals;

bool IsInGameplay()
{
    const auto* modes = Container::Innermost().ResolveOrNull<GameModeService>();
    return modes && modes->LoadingState() == LoadingState::Gameplay;
}

/// What a player waits for, without drawing: frames come at most 60 times a second, and workers take their real time.
/// It runs once, for models and pictures stay in memory.
void StartToGameplay(benchmark::State& state)
{
    for (auto _ : state) {
        const TemporaryFolder data;
        const Steady::time_point start = Steady::now();
        Runtime runtime({.dataFolder = data.Path()});
        runtime.Play(StartGame());
        for (Steady::time_point last = Steady::now(); !IsInGameplay();) {
            if (last - start > 60s)
                return state.SkipWithError("The game does not reach the level");
            std::this_thread::sleep_until(last + 16667us);
            const Steady::time_point now = Steady::now();
            runtime.Loop().RunFrame(std::chrono::duration<double>(now - std::exchange(last, now)).count());
        }
        state.SetIterationTime(std::chrono::duration<double>(Steady::now() - start).count());
        state.counters["frames"] = static_cast<double>(Clock::FrameNumber());
    }
}
BENCHMARK(StartToGameplay)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Game
