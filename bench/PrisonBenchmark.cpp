#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Render/Camera.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

void RunFrameWithCanvas(BenchmarkGame& game)
{
    game.RunFrames();
    benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);
    benchmark::DoNotOptimize(CanvasSystem::Current().WorldBatch(Camera::Main()).version);
}

/// A minute of the finished prison at work, with the quads of the HUD and the indicators. Prisoners come, pay, rest and
/// leave, and all that takes memory; "quiet" is the share of the frames that take none.
void PrisonFrame(benchmark::State& state)
{
    BenchmarkGame game(BenchmarkGame::Save::FullPrison);
    game.StartAndLoad();
    for (int frame = 0; frame < 20 * 60; ++frame)
        RunFrameWithCanvas(game);

    const auto& prisoners = Container::Innermost().Resolve<PrisonerCreatorService>().Prisoners();
    double prisonerFrames = 0;
    double quietFrames = 0;
    const AllocationCounter allocations;
    for (auto _ : state) {
        const AllocationCounter inFrame;
        RunFrameWithCanvas(game);
        quietFrames += inFrame.Count() == 0;
        prisonerFrames += static_cast<double>(prisoners.size());
    }
    allocations.Report(state);
    state.counters["quiet"] = {quietFrames, benchmark::Counter::kAvgIterations};
    state.counters["prisoners"] = {prisonerFrames, benchmark::Counter::kAvgIterations};
}
BENCHMARK(PrisonFrame)->Iterations(60 * 60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
