/*
 * Plays the main tutorial line segment by segment up to the unlock of the expedition car, with 50
 * kills at random moments on the way.
 */
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/TutorialFixture.h"

#include <random>

namespace Game {
namespace {

using ProductionLineLongTest = TutorialFixture;

TEST_F(ProductionLineLongTest, KilledFiftyTimesHeGetsFromTheWoodHallToTheTruckOnTheGoodsThatHeMakes)
{
    constexpr int Kills = 50;
    // The fixed seed makes a failing run repeatable.
    std::mt19937 random(1);
    StartAndLoad();
    SkipTutorialThrough("clear_1_ProductionRoom_1");

    // The logs of the rubble that was skipped, and money enough that he never waits for any.
    auto& inventory = Resolve<InventoryService>();
    inventory.ApplyItemChange("ResLog", 90 - inventory.GetBalance("ResLog"), "test");
    inventory.ApplyItemChange("Dollar", 30'000, "test");

    std::vector<std::string> segments = OpenSegments();
    // Keeps the list up to and including this segment, which must be in it.
    segments.erase(std::ranges::find(segments, "unlock_ExpeditionCar_1") + 1, segments.end());
    std::vector<int> kills(segments.size());
    for (int kill = 0; kill < Kills; ++kill)
        ++kills[random() % segments.size()];

    // The kills of a place come before its segment is played through. Play between kills may
    // already have completed it, and then it must not be played again.
    for (size_t place = 0; place < segments.size(); ++place) {
        for (; kills[place] > 0; --kills[place]) {
            player.PlayFor(std::uniform_real_distribution(0.0, 10.0)(random));
            KillAndRestart();
        }
        if (!Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segments[place]))
            PlayThrough(segments[place]);
    }
    EXPECT_EQ(Resolve<UpgradesService>().GetStageIndex("ExpeditionCar"), 1);
}

} // namespace
} // namespace Game
