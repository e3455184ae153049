/*
 * Compares frames with and without the two instant offer services, in time and in allocations.
 * Each run loads a level, completes a tutorial segment, adds a quest cost, lets the game run on,
 * and only then counts. The argument `on` decides whether the services stay.
 */
#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Container/Container.h"
#include "Engine/Scene/Scene.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/InstantOffers/DynamicInstantOfferService.h"
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"
#include "Game/Story/InstantOffers/StaticInstantOfferService.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

/// Frames of an empty prison between two passes of the instant offers, and the same without their services. Both must
/// allocate the same.
void InstantOffersWaiting(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    Container& services = Container::Innermost();
    services.Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "show_chapter_4");
    services.Resolve<CostHistoryService>().CreateQuestCostData(Cost{{"ResLog", 5}});
    // The services go only after loading and setup, so both runs have the same level and the same
    // data behind them.
    if (state.range() == 0) {
        services.Resolve<DynamicInstantOfferService>().Dispose();
        services.Resolve<StaticInstantOfferService>().Dispose();
    }
    // 65 * 60 = 3900 frames pass unmeasured, before the 600 that are timed.
    game.RunFrames(65 * 60);

    const AllocationCounter allocations;
    for (auto _ : state)
        game.RunFrames();
    allocations.Report(state);
    state.counters["parcels"] =
        static_cast<double>(Scene::Current().FindComponents<InstantOfferActionPointView>().size());
}
BENCHMARK(InstantOffersWaiting)->ArgName("on")->Arg(0)->Arg(1)->Iterations(10 * 60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
