/*
 * Measures frames of a prison with production stations, once with workers busy and once with the
 * stations at rest. Each benchmark changes the save through EditSave, loads the game from it, lets
 * it settle, and hands it to Measure, which times single frames and counts their allocations.
 * EditSave has to come before StartAndLoad, since the level is loaded from what it leaves behind.
 */
#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Engine/Render/Camera.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/Factory.h"
#include "Support/FullPrison.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

void EditSave(BenchmarkGame& game, const std::function<void(Preferences&)>& edit)
{
    // These locals end in reverse order: the preferences first, then the folder they were given,
    // then the loop. All are gone before the caller starts the game.
    const FrameLoop loop({});
    const auto folder = Make<DataFolder>(game.Data());
    const auto preferences = Make<Preferences>(*folder);
    edit(*preferences);
}

void RunFramesWithCanvas(BenchmarkGame& game, int count = 1)
{
    for (; count > 0; --count) {
        game.RunFrames();
        // Both batches are asked for after every frame, so that the work on their quads belongs to
        // the frame.
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);
        benchmark::DoNotOptimize(CanvasSystem::Current().WorldBatch(Camera::Main()).version);
    }
}

void Measure(benchmark::State& state, BenchmarkGame& game)
{
    // Begins after the caller's warm-up, so loading and settling are not counted.
    const AllocationCounter allocations;
    for (auto _ : state)
        RunFramesWithCanvas(game);
    allocations.Report(state);
}

/// `PrisonFrame` with all twelve stations and seventeen workers at work.
void PrisonFrameWithProduction(benchmark::State& state)
{
    BenchmarkGame game(BenchmarkGame::Save::FullPrison);
    EditSave(game, [](Preferences& preferences) { SaveFactory(preferences, {.hasWorkers = true, .stored = 36}); });
    game.StartAndLoad();
    // Nobody empties the piles.
    for (auto& [id, station] : Container::Innermost().Resolve<ProductionStationsContent>().Stations)
        station.OutputCapacity = 1000;
    // 20 * 60 = 1200 frames for the workers to get going before Measure starts.
    RunFramesWithCanvas(game, 20 * 60);
    Measure(state, game);
}
BENCHMARK(PrisonFrameWithProduction)->Iterations(60 * 60)->Unit(benchmark::kMicrosecond);

/// An empty prison whose stations stand still, and the warden with logs in his pockets at the saw's full store. They
/// allocate and save nothing: what is counted are the saves that the prisoners and the ad rules make once a second.
void StationsAtRest(benchmark::State& state)
{
    BenchmarkGame game;
    EditSave(game, [](Preferences& preferences) {
        SaveFullPrison(preferences);
        SaveFactory(preferences);
    });
    game.StartAndLoad();

    Container& scope = Container::Innermost();
    const auto& saw = scope.Resolve<EntitySearchService>().GetEntity<ProductionStationEntity>(
        TargetType::ProductionStation, "1_StationSawmill_1");
    scope.Resolve<InventoryService>().ApplyItemChange(InventoryItems::ResLog, 100, "benchmark");
    scope.Resolve<PlayerService>().PlayerView()->Object().SetPosition(saw.Config().Accumulator.Position);
    RunFramesWithCanvas(game, 70 * 60);
    // Checks the premise: were there room in the store, frames of delivery would be measured
    // instead of rest. Once an error is set, the library skips the timed loop in Measure.
    if (saw.AccumulatorEntity()->CanAddItem())
        state.SkipWithError("The saw's store is not full");
    Measure(state, game);
}
BENCHMARK(StationsAtRest)->Iterations(10 * 60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
