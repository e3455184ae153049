/*
 * Plays single late segments of the tutorial with a simulated player, who has to reach the end of
 * each by himself. The tests set up the stages and money that a segment builds on, play the
 * segments in their order, and look at balances, stations and workers afterwards.
 */
#include "Game/Data/Values/CostTracker.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/TutorialPlayer.h"
#include "Support/ProductionFixture.h"

namespace Game {
namespace {

/// Late segments of the shipped line, each played by itself by the test player.
struct ProductionLinePlayTest : ProductionFixture {
    void PlayThrough(const std::string& segment)
    {
        const Task<> task = PlaySegment(segment);
        player.PlayUntil(
            "'" + segment + "' is done", [&] { return task.IsDone(); }, 120);
        task.Result();
    }

    TutorialPlayer player{*this};
};

TEST_F(ProductionLinePlayTest, HeFreesThePlumberAndTheOilmanPumpsAndCollects)
{
    Open({.isEverybodyRescued = false});
    const std::array<std::string, 3> pumps[] = {{"Plumber_1", WaterTower, "ResWater"},
                                                {"Oilman_1", "Pumpjack_1", "ResOil"}};
    // The order matters: the worker is saved first, then his station produces, and then the goods
    // are received.
    for (const auto& [worker, station, item] : pumps) {
        PlayThrough("save_" + worker);
        PlayThrough("produce_" + station);
        PlayThrough("receive_" + item);
        EXPECT_GE(Balance(item), 10);
    }

    // The tower must still have its store after a kill, so the rescue has to come from the save.
    KillAndRestart();
    EXPECT_TRUE(Station(WaterTower).AccumulatorEntity());
}

TEST_F(ProductionLinePlayTest, HeHiresTheWorkersForTowelsAndMedkits)
{
    Open();
    const std::pair<std::string, std::string> units[] = {{"3_Washingmachine", "GymWorker"},
                                                         {"5_Laboratory", "FirstAidStationWorker"}};
    for (const auto& [unit, worker] : units)
        Resolve<UpgradesService>().SetStageIndex(unit, 1);
    // The costs are read after this restart, when both units are at stage 1.
    Restart();
    int prices = 0;
    // He gets exactly what both units still cost, so the zero balance at the end shows that both
    // were paid in full and nothing was left over.
    for (const auto& [unit, worker] : units)
        prices += Resolve<UpgradesService>().GetCostTracker(unit)->Left().GetValueByIdOrZero("Dollar");
    SetBalance("Dollar", prices);

    for (const auto& [unit, worker] : units) {
        PlayThrough("unlock_" + unit + "_2");
        const auto& entities = Resolve<EntitySearchService>();
        EXPECT_TRUE(entities.GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, worker).View());
    }
    EXPECT_EQ(Balance("Dollar"), 0);
}

} // namespace
} // namespace Game
