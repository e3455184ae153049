#include "Game/Services/Features/RemoteDataService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Destruction/ObjectsHelper.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/TutorialPlayer.h"
#include "Tools/RubbleFixture.h"

#include <random>

namespace Game {
namespace {

struct Heap {
    const char* name;
    /// Open ground before it, and the fog that the story has lifted by its step.
    Vector3 approach;
    const char* fog;
    int hammer;
};

const Heap Heaps[] = {
    {"1_1_Shower", {9, 0, 10}, "BlackoutZoneBOutdoor_1", 0},
    {"1_ProductionRoom_1", {-18, 0, 10}, "BlackoutZoneBProduction", 1},
    {"YardObstacle", {0, 0, 14}, "", 2},
    {"Obstacle1", {12, 0, 10}, "", 2},
    {"Parking", {12, 0, -2}, "BlackoutZoneD4Outdoor", 3},
    {"YardObstacle3", {0, 0, 27}, "BlackoutZoneC", 5},
    {"YardObstacle4", {0, 0, 39}, "BlackoutZoneG", 7},
};

class RubbleLongTest : public RubbleFixture {
protected:
    using Goods = std::map<std::string, int>;

    void LiftFog(const std::string& id)
    {
        if (auto* fog = Resolve<EntitySearchService>().GetEntityOrNull<FogOfDestructibleEntity>(
                TargetType::FogOfDestructible, id))
            fog->Hide();
    }

    Goods OfPiecesThatAreGone() const
    {
        Goods goods;
        for (const DestructibleObjectConfig* piece : Resolve<ConfigSearchService>().ConfigCache().DestructibleObjects) {
            const bool isGone = Resolve<DestructibleObjectsTrackerService>().IsDestroyed(piece->BitIndex);
            for (const auto& [item, count] :
                 Resolve<RemoteDataService>().GetDestructibleObject(piece->OriginalObjectID).RewardForDestroy)
                goods[item] += isGone ? count : 0;
        }
        return goods;
    }

    Goods Balances() const
    {
        Goods goods = OfPiecesThatAreGone();
        for (auto& [item, count] : goods)
            count = Balance(item);
        return goods;
    }
};

TEST_F(RubbleLongTest, EveryPieceOfThePrisonCanBeBrokenAndNoKillLosesOrDoublesItsGoods)
{
    std::vector<std::string> steps;
    for (const Heap& heap : Heaps) {
        steps.push_back(QuestStep("DestructObjects", fmt::format(R"("Level": "Prison_1", "ShowNavigation": true,
                                                                    "ObjectIdPrefix": "Tutorial_{}_Object")",
                                                                 heap.name)));
    }
    StartWith(steps);
    const Goods atStart = Balances();
    for (const char* street : {"BlackoutZoneBOutdoor", "BlackoutZoneObstacle2"})
        LiftFog(street);
    for (const char* block : {"Level1_Zone3", "Level1_Zone7"})
        Resolve<UpgradesService>().SetStageIndex(block, 1);
    Restart();

    std::mt19937 random(1);
    TutorialPlayer player(*this);
    for (size_t index = 0; index < std::size(Heaps); ++index) {
        const Heap& heap = Heaps[index];
        SCOPED_TRACE(heap.name);
        LiftFog(heap.fog);
        SetHammer(heap.hammer);
        PutWardenAt(heap.approach);
        TakePicture(heap.name);
        for (int run = 0;; ++run) {
            ASSERT_LT(run, 30) << "He is stuck";
            PutWardenAt(heap.approach);
            const Task<> step = Play(index);
            const double end = player.SecondsPlayed() + std::uniform_real_distribution(4.0, 14.0)(random);
            player.PlayUntil(
                "the kill", [&] { return step.IsDone() || player.SecondsPlayed() > end; }, 20);
            const bool isCleared = step.IsDone();
            LiftFinger();
            KillAndRestart();

            Goods expected = OfPiecesThatAreGone();
            for (auto& [item, count] : expected)
                count += atStart.at(item);
            ASSERT_EQ(Balances(), expected);
            if (isCleared)
                break;
        }
    }
    EXPECT_TRUE(ObjectsHelper::GetObjectsWithPrefix(Resolve<EntitySearchService>(), "").empty());
}

} // namespace
} // namespace Game
