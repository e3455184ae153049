/*
 * Checks the service against a real save text: that part payments survive a restart, that repeated
 * changes are silent, that broken saves do no harm, and that conditions and features follow the
 * stages. The tests share an object "Cell" whose first two upgrades cost 10 and 25 dollars, so the
 * sum left also tells which stage the tracker was made for.
 */
#include "Game/World/Stages/UpgradesService.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Data/Sections/CellsContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/SavesFixture.h"
#include "Game/World/LevelUp/FakePrisonLevel.h"
#include "Game/World/Stages/CellRepeatCleaningEntity.h"
#include "Game/World/Stages/UnlockConditionCheckService.h"

namespace Game {
namespace {

struct UpgradesServiceTest : SavesFixture {
    UpgradesServiceTest()
    {
        // The price at an index is what it costs to leave that stage: 10 leads from stage 0 to 1,
        // 25 from 1 to 2.
        content.Buildings["Cell"].Stages[0].UpgradePrice = std::make_shared<Cost>(Cost{{"Dollar", 10}});
        content.Buildings["Cell"].Stages[1].UpgradePrice = std::make_shared<Cost>(Cost{{"Dollar", 25}});
        Restart();
    }

    // The new service gets the same `prefs`, so it knows only what the old one has stored there.
    void Restart() { upgrades = Make<UpgradesService>(prefs, content); }
    int Left() { return upgrades->GetCostTracker("Cell")->Left().GetValueByIdOrZero("Dollar"); }
    void Pay(float dollars)
    {
        // The reference keeps nothing alive. In the last payment a listener clears the tracker
        // while `Add` is still running, and the cost must last until that returns.
        Cost& spent = upgrades->GetCostTracker("Cell")->Spent();
        spent.Add({{"Dollar", dollars}});
    }

    UpgradesV2Content content;
    Owned<UpgradesService> upgrades{owner};
};

TEST_F(UpgradesServiceTest, APartPaymentOutlastsTheRunAndTheLastOneMayClearItsTracker)
{
    Pay(4);
    Restart();
    // 10 less the 4 paid before the restart.
    EXPECT_EQ(Left(), 6);

    // Does at any change what an owner does at the last payment, so the test may pay only once
    // after this. The 6 dollars bring the rest from 6 to 0.
    upgrades->GetCostTracker("Cell")->Left().OnCostChanged().Subscribe(owner, [&] {
        upgrades->ClearSpent("Cell");
        upgrades->SetStageIndex("Cell", 1);
    });
    Pay(6);
    // The payment also marks the save as edited, but must not bring the cleared entry back.
    EXPECT_THAT(prefs.GetString("UpgradesSave_v2"), testing::StartsWith(R"({"Stages":{"Cell":1},"Spent":{},)"));
    // A new tracker at stage 1: the full 25, with nothing carried over.
    EXPECT_EQ(Left(), 25);
}

TEST_F(UpgradesServiceTest, OnlyWhatIsNewIsToldAndSaved)
{
    int told = 0;
    upgrades->OnUpgraded().Subscribe(owner, [&](const std::string&) { ++told; });
    upgrades->OnTutorialStageUnlock().Subscribe(owner, [&] { ++told; });
    // One call for each setter that ignores what it already knows.
    const std::function<void()> changes[] = {
        [&] { upgrades->SetStageIndex("Cell", 1); },           [&] { upgrades->UnlockOption("Rug"); },
        [&] { upgrades->UnlockStageByTutorial({"Cell", 2}); }, [&] { upgrades->UnlockWorkerByTutorial("Cook"); },
        [&] { upgrades->UnlockCraftItem("CraftNail"); },
    };
    // The first call must reach the save, the second must leave it alone.
    for (const auto& change : changes) {
        change();
        EXPECT_TRUE(WasSaved());
        change();
        EXPECT_FALSE(WasSaved());
    }
    Pay(3);

    // One for the stage and one for the tutorial's stage; options, workers and craft items have no
    // signal.
    EXPECT_EQ(told, 2);
    // Compares the whole text, so a renamed, moved or added field fails here. The 3 dollars stand
    // under "Cell" as part of the price at stage 1.
    EXPECT_EQ(prefs.GetString("UpgradesSave_v2"),
              R"({"Stages":{"Cell":1},"Spent":{"Cell":{"Price":[{"id":"Dollar","value":3.0}]}},"Options":["Rug"],)"
              R"("StagesUnlockedByTutorial":[{"ID":"Cell","StageIndex":2}],"WorkersUnlockedByTutorial":["Cook"],)"
              R"("UnlockedCraftItems":["CraftNail"],"CurrentExpeditionItem":null,"Cost":{}})");
}

TEST_F(UpgradesServiceTest, NonsenseInTheSaveCountsAsNothingBuiltOrPaid)
{
    // The stage -3 is read as 0 and the null cost as an empty one, so the full first price of 10
    // is left.
    prefs.SetString("UpgradesSave_v2", R"({"Stages":{"Cell":-3},"Spent":{"Cell":null},"Options":null})");
    Restart();
    EXPECT_EQ(Left(), 10);
}

TEST_F(UpgradesServiceTest, ConditionsLookAtStagesTheLevelAndTheTutorial)
{
    FakePrisonLevel prison;
    prison.level = 3;
    upgrades->SetStageIndex("Cell", 1);
    upgrades->UnlockStageByTutorial({"Cell", 2});
    const UnlockConditionCheckService conditions(*upgrades, prison);

    using enum UpgradeCondition::Type;
    // With "Cell" at stage 1, the prison at level 3 and stage 2 of "Cell" unlocked by the
    // tutorial. An empty ID holds even for level 9, and "Gate", which is not saved, passes with
    // level 0. The last type lies outside the enum.
    const struct {
        UpgradeCondition condition;
        std::optional<UpgradeStage> stage;
        bool holds;
    } cases[] = {
        {{Stage, "", 9}, {}, true},
        {{Stage, "Cell", 1}, {}, true},
        {{Stage, "Cell", 2}, {}, false},
        {{Stage, "Gate", 0}, {}, true},
        {{PrisonLevel, "", 3}, {}, true},
        {{PrisonLevel, "", 4}, {}, false},
        {{Tutorial}, {{"Cell", 2}}, true},
        {{Tutorial}, {{"Cell", 1}}, false},
        {{Tutorial}, {}, false},
        {{None}, {}, true},
        {{UpgradeCondition::Type(7)}, {}, false},
    };
    // The distance from the start of the array is the number of the row, which names the failing
    // case.
    for (const auto& row : cases)
        EXPECT_EQ(conditions.IsConditionFulfilled(row.condition, row.stage), row.holds) << "row " << &row - cases;
}

TEST_F(UpgradesServiceTest, ReachingTheNamedStageUnlocksRepeatedCleaningOnce)
{
    CellsContent cells;
    cells.RepeatCleanUpgradeCondition = {.ID = "Cell", .Level = 2};
    auto& features = Start<FeaturesService>(prefs);
    int unlocks = 0;
    features.OnFeatureEnabled().Subscribe(owner, [&](FeatureType) { ++unlocks; });
    ContainerBuilder builder;
    builder.Instance(cells);
    builder.Instance(features);
    builder.Instance(*upgrades);
    // Must be built before the entity, which takes no arguments and finds its services through the
    // container.
    const auto scope = builder.Build();
    const auto entity = Make<CellRepeatCleaningEntity>();

    upgrades->SetStageIndex("Cell", 1);
    EXPECT_EQ(unlocks, 0);
    upgrades->SetStageIndex("Cell", 2);
    // Stage 3 meets the condition for level 2 as well, but the feature is on already and must not
    // be announced again.
    upgrades->SetStageIndex("Cell", 3);

    EXPECT_EQ(unlocks, 1);
    EXPECT_EQ(prefs.GetString("GameSaveData"), R"({"UnlockedFeatureTypes":[7]})");
}

} // namespace
} // namespace Game
