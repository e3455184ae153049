#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Render/Camera.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/PayInBills.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"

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
void PrisonFrame(benchmark::State& state, BenchmarkGame::Save save, bool withDebugTools = false)
{
    BenchmarkGame game(save);
    if (withDebugTools)
        game.AddDebugTools();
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
BENCHMARK_CAPTURE(PrisonFrame, cells, BenchmarkGame::Save::FullPrison)
    ->Iterations(60 * 60)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PrisonFrame, cellsWithClosedConsole, BenchmarkGame::Save::FullPrison, true)
    ->Iterations(60 * 60)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PrisonFrame, needs, BenchmarkGame::Save::FullPrisonWithNeeds)
    ->Iterations(60 * 60)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PrisonFrame, finished, BenchmarkGame::Save::Finished)
    ->Iterations(60 * 60)
    ->Unit(benchmark::kMicrosecond);

/// The dearest visit to a needs room, paid onto an empty pile, where bills have to be made.
void PayForVisit(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    const auto& rooms = Container::Innermost().Resolve<ConfigSearchService>().ConfigCache().NeedsRooms;
    StackOfMoneyConfig config = rooms.back()->StackOfMoneyConfig;

    int piles = 0;
    for (auto _ : state) {
        state.PauseTiming();
        config.ID = std::to_string(++piles);
        auto pile = Spawn<StackOfMoneyEntity>("Dollar", "needs_room", config);
        state.ResumeTiming();

        PayInBills(*pile, 9250, config.Position + Axis::Up);

        state.PauseTiming();
        pile.Reset();
        game.RunFrames();
        state.ResumeTiming();
    }
}
BENCHMARK(PayForVisit)->Iterations(100)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
