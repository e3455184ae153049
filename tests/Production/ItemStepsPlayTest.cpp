/*
 * Plays tutorial steps that wait for goods to be loaded, carried or saved up for an upgrade. A
 * test prepares the prison, starts the tutorial with its own steps and gets a task from Play for
 * the step at an index. It then changes balances, stores or the warden's place, runs frames so
 * that the step can react, and checks the task, the main quest and the finger.
 */
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Story/Quests/QuestBase.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/ProductionFixture.h"

namespace Game {
namespace {

class ItemStepsPlayTest : public ProductionFixture {
protected:
    // The result is the inside of a JSON object without its braces, so the members must not begin
    // with a comma.
    static std::string At(const std::string& station, const std::string& members)
    {
        return TargetOf("ProductionStation", station) + ", " + members;
    }

    // A main quest must be running, as the pointers to it are followed directly. It is looked up
    // on each call, so tests see the current one.
    QuestBase& Quest() const { return *Resolve<QuestService>().MainQuest()->Logic; }
    const UiTutorialOverlayInfo* Finger() const { return Resolve<UiTutorialOverlayService>().OverlayInfo(); }

    const Cost& FurnacePrice() const { return *Station(Furnace).Stages().Index().CurrentStage().UpgradePrice; }
    int DollarsForTheFurnace() const { return FurnacePrice().GetValueByIdOrZero("Dollar"); }

    /// The furnace asks for dollars and goods. He has all the dollars or none, and none of the goods.
    Task<> PlayAtTheFurnaceSite(const std::string& kind, bool isRich)
    {
        Prepare({.unbuilt = {Furnace}});
        StartWith({Step(kind, At(Furnace, R"("TargetStage": 1, "UseHintOnUpgrade": true)"))});
        Resolve<UpgradesService>().UnlockStageByTutorial({Furnace, 0});
        // Every price is zeroed before the dollars are given, so the goods are lacking whatever he
        // started with. Play comes after that, so the step begins with these balances.
        for (const Price& price : FurnacePrice().Price)
            SetBalance(price.id, 0);
        if (isRich)
            SetBalance("Dollar", DollarsForTheFurnace());
        const Task<> step = Play(0);
        GoBefore(Furnace);
        return step;
    }
};

// With 4 logs received and 10 wanted, the quest asks for 6, although he already holds 2. Those 2
// bring it to 6 with 4 to go, and another 4 finish it.
TEST_F(ItemStepsPlayTest, TheQuestToLoadAStationGoesOnFromWhatItHasEverReceived)
{
    Prepare({.stored = 4});
    StartWith({QuestStep("SpendItemsToAccumulator", At(Sawmill, R"("AmountToLoad": 10)"))});
    SetBalance("ResLog", 2);
    const Task<> step = Play(0);
    GoBefore(Sawmill);
    EXPECT_TRUE(HasArrow());
    EXPECT_FALSE(HoldsPlayer());
    EXPECT_EQ(Quest().TargetPosition(), InputOf(Sawmill));
    // The cast gives null for absent or other data, hence the assertion. The object is read again
    // after the loading, so the quest must update the cost inside it.
    const auto asked = std::dynamic_pointer_cast<const QuestCostData>(Quest().QuestCustomData().Value());
    ASSERT_TRUE(asked);
    EXPECT_EQ(asked->Cost->GetValueByIdOrZero("ResLog"), 6);

    WalkTo(InputOf(Sawmill));
    RunSeconds(1);
    EXPECT_EQ(Quest().CurrentValue().Value(), 6);
    EXPECT_EQ(asked->Cost->GetValueByIdOrZero("ResLog"), 4);
    TakePicture("quest");

    SetBalance("ResLog", 4);
    RunUntilDone(step);
    EXPECT_FALSE(HasArrow());
}

TEST_F(ItemStepsPlayTest, WithoutAQuestOnlyNewUnitsCountAndOnlyASkippedQuestLoadsTheStation)
{
    Prepare({.stored = 4});
    StartWith({Step("SpendItemsToAccumulatorNoQuest", At(Sawmill, R"("AmountToLoad": 3)")),
               QuestStep("SpendItemsToAccumulator", At(Sawmill, R"("AmountToLoad": 10)")),
               Step("WaitUntilHaveItem", R"("ItemId": "ResPlank", "Amount": 2)")});
    const Task<> loading = Play(0), having = Play(2);
    // The 4 units from before do not count, or the step that wants 3 would be done at once. After
    // 2 more it still waits, and the third ends it.
    Store(Sawmill).AddItem(2);
    SetBalance("ResPlank", 1);
    RunFrames(5);
    EXPECT_FALSE(loading.IsDone() || having.IsDone());
    Store(Sawmill).AddItem(1);
    SetBalance("ResPlank", 2);
    RunFrames(2);
    EXPECT_TRUE(loading.IsDone() && having.IsDone());

    // The store has received 4 + 2 + 1 = 7, and these two skips leave it so. The golden quest skip
    // of the quest step then adds the whole AmountToLoad: 7 + 10 = 17.
    Skip(0, TutorialSkipReason::GoldenQuest);
    Skip(1, TutorialSkipReason::Migration);
    EXPECT_EQ(Store(Sawmill).TotalReceived(), 7);
    Skip(1, TutorialSkipReason::GoldenQuest);
    EXPECT_EQ(Store(Sawmill).TotalReceived(), 17);
}

TEST_F(ItemStepsPlayTest, OneQuestLeadsFromAShelfToAStation)
{
    const Target robes{"Prison_1", TargetType::Shelf, "1_Laundry_1_Shelf_1"};
    const std::string step = QuestStep("SpendItemsFromShelfToAccumulator", R"("Amount": 2, "AmountToLoad": 3,
        "ShelfTarget": {"Level": "Prison_1", "TargetType": "Shelf", "EntityId": "1_Laundry_1_Shelf_1"},
        "AccumulatorTarget": {"Level": "Prison_1", "TargetType": "ProductionStation", "EntityId": "1_StationCrusher_1"})");
    Prepare();
    StartWith({step});
    auto& shelf = Resolve<EntitySearchService>().GetEntity<ShelfEntity>(robes);
    shelf.ReceiveItems(8);
    const Task<> quest = Play(0);
    RunSeconds(1);
    EXPECT_EQ(Quest().TargetPosition(), shelf.Config().ItemProvider.Position);
    EXPECT_TRUE(IsCameraAway());

    ItemCarryingEntity& hands = Warden().ItemCarryingEntity();
    for (int taken = 0; taken < 2; ++taken)
        hands.TryGetItemFromSource({{}, [&] { shelf.ProvideItem(); }, shelf.CarryType()});
    RunFrames(3);
    EXPECT_EQ(Quest().TargetPosition(), InputOf(Crusher));
    // Empty hands send him back to the shelf. One piece is then enough to lead him to the crusher
    // again, although Amount is 2.
    hands.ClearItems(); // as on leaving the mine's yard
    RunFrames(3);
    EXPECT_EQ(Quest().TargetPosition(), shelf.Config().ItemProvider.Position);
    hands.TryGetItemFromSource({{}, [&] { shelf.ProvideItem(); }, shelf.CarryType()});
    RunFrames(3);
    EXPECT_EQ(Quest().TargetPosition(), InputOf(Crusher));
    EXPECT_EQ(Quest().MaxValue(), 3);
    EXPECT_FALSE(Quest().QuestCustomData().Value()) << "Ore has no balance";
    Store(Crusher).AddItem(3);
    RunUntilDone(quest);
    EXPECT_FALSE(HasArrow());

    const int provides = shelf.AvailableProvidesCount();
    // This skip takes Amount, 2 pieces, off the shelf but adds nothing to the 3 in the crusher.
    Skip(0, TutorialSkipReason::Migration);
    EXPECT_EQ(shelf.AvailableProvidesCount(), provides - 2);
    EXPECT_EQ(Store(Crusher).TotalReceived(), 3);
}

TEST_F(ItemStepsPlayTest, TheFingerHoldsHimOnlyWhileHeCanGiveSomething)
{
    const Task<> step = PlayAtTheFurnaceSite("WaitUntilItemsEnoughForUpgrade", false);
    WalkTo(Station(Furnace).Config().InteractionTooltipZone.Position);
    RunSeconds(1);
    EXPECT_FALSE(Finger());
    EXPECT_TRUE(CanSteer());

    SetBalance("Dollar", DollarsForTheFurnace());
    RunSeconds(0.5);
    ASSERT_TRUE(Finger());
    Tap(*Finger()->FingerPivot);
    RunSeconds(2);
    EXPECT_EQ(Balance("Dollar"), 0);
    EXPECT_FALSE(Finger());
    EXPECT_FALSE(step.IsDone());

    // The dollars are already paid. Holding the rest is enough for this step; it need not be
    // handed in.
    for (const Price& price : FurnacePrice().Price)
        if (price.id != "Dollar")
            SetBalance(price.id, price.WholeUnits());
    RunFrames(2);
    EXPECT_TRUE(step.IsDone());
    EXPECT_FALSE(Finger());
}

// This step ends once he has nothing left to give, so paying the dollars finishes it although the
// goods are still missing.
TEST_F(ItemStepsPlayTest, HeIsLedToGiveAllHeCanAndTheFingerGoesWithTheTooltip)
{
    const Task<> step = PlayAtTheFurnaceSite("WaitUntilPlayerHasNoItemsForUpgrade", true);
    ASSERT_TRUE(Finger());
    EXPECT_TRUE(HoldsPlayer());

    GoBefore(PressStation);
    EXPECT_FALSE(Finger());
    EXPECT_FALSE(HoldsPlayer()) << "No popup would open, not even a parcel's";
    GoBefore(Furnace);
    ASSERT_TRUE(Finger());
    Tap(*Finger()->FingerPivot);
    RunUntilDone(step);
    EXPECT_EQ(Balance("Dollar"), 0);
    EXPECT_FALSE(Finger());
}

} // namespace
} // namespace Game
