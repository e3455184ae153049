/*
 * Tests the inventory, its analytics and the cost history on top of a fixture with preferences and
 * a frame loop that the tests drive themselves. The inventory tests fill the content first and
 * then build the service through Restart, which plays the part of starting the game again: the new
 * service knows only the balances it finds in the preferences. Balance changes are gathered in one
 * list that goes on across restarts. Tests move time by running the loop, so restore periods,
 * delayed writes and delayed reports can be checked step by step.
 */
#include "Game/Economy/Inventory/InventoryService.h"

#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryAnalyticsService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/NetworkMonitor.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Saves/FakeTutorialProgress.h"
#include "Game/Services/Saves/SavesFixture.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/LumenoApp.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct InventoryServiceTest : SavesFixture {
    InventoryServiceTest()
    {
        general.InitialMoneyAmount = {{"Dollar", 50}};
        AddItem("Dollar", InventoryType::Currency);
        AddItem("Gem", InventoryType::Currency);
        // Finish with each returned reference before the next AddItem, since appending another
        // item may move the ones already there.
        InventoryItem& log = AddItem("ResLog", InventoryType::Resource);
        log.SearchableAfter = log.CraftableAfter = "Forest";
        InventoryItem& fuel = AddItem("Fuel", InventoryType::Energy);
        fuel.MaxAmount = 5;
        fuel.Energy = {.RestoreSeconds = 600};
        // Comes last, so that the first service is built from complete content.
        Restart();
    }

    InventoryItem& AddItem(std::string id, InventoryType type)
    {
        InventoryItem& item = content.Items.emplace_back();
        item.ItemId = id;
        item.Type = type;
        return item;
    }

    // Without an argument the preferences stay as the last service left them; with one, that text
    // replaces the save.
    void Restart(std::optional<std::string> save = {})
    {
        // The old service must go first. Its pending changes reach the save at this point, even if
        // no frame has run since, and a given save must not be overwritten by them afterwards.
        inventory.Reset();
        if (save)
            prefs.SetString("InventorySave_v2", *save);
        inventory = Make<InventoryService>(prefs, general, content, tutorial, time);
        // Each new service needs its own subscription, but the list is not cleared, so a test sees
        // the changes from before and after a restart in one sequence.
        inventory->OnBalanceChanged().Subscribe(owner, [this](const auto& change) { changes.push_back(change); });
    }

    GeneralContent general;
    InventoryContent content;
    FakeTutorialProgress tutorial;
    ServerTimeService& time = Start<ServerTimeService>(Start<NetworkMonitor>());
    // Declared after the content and the tutorial, so it is destroyed before them.
    Owned<InventoryService> inventory{owner};
    std::vector<InventoryChangeInfo> changes;
};

TEST_F(InventoryServiceTest, TheStartingMoneyIsGivenOncePerSave)
{
    inventory->FixState();
    // Takes 80 from 50: the balance stops at 0, and the reported change is the -50 that really
    // happened, not -80. The second FixState then adds nothing, though the balance is 0.
    inventory->Subtract({"Dollar", 80}, "building");
    Restart();
    inventory->FixState();

    EXPECT_THAT(changes, ElementsAre(InventoryChangeInfo{"Dollar", 0, 50, 50, "initial"},
                                     InventoryChangeInfo{"Dollar", 50, 0, -50, "building"}));
}

TEST_F(InventoryServiceTest, BalancesAreWholeAndStayWithinTheirLimits)
{
    // Half a Gem leaves the balance at 0 but still counts as received. Fractions are dropped at
    // each addition and not carried over: 0.5 and then 10.9 make 10, not 11, which is enough for a
    // price of 10 but not for 10.5.
    inventory->Add({"Gem", 0.5f}, "");
    EXPECT_TRUE(inventory->WasItemEverReceived("Gem"));
    inventory->Add({"Gem", 10.9f}, "");
    EXPECT_TRUE(inventory->IsEnoughResourcesToBuy(Cost{{"Gem", 10}, {"Dollar", 0}}));
    EXPECT_FALSE(inventory->IsEnoughResourcesToBuy(Price{"Gem", 10.5f}));

    // Adding INT_MAX to 10 stops at INT_MAX instead of wrapping round, and an amount far beyond
    // the range of int empties the balance.
    inventory->ApplyItemChange("Gem", INT_MAX, "");
    EXPECT_EQ(inventory->GetBalance("Gem"), INT_MAX);
    inventory->Subtract({"Gem", 1e30f}, "");
    EXPECT_EQ(inventory->GetBalance("Gem"), 0);

    EXPECT_THAT(ErrorOf([&] { inventory->Add({"Ruby", 1}, ""); }), HasSubstr("'Ruby'"));
    EXPECT_EQ(ErrorOf([&] { inventory->GetNextRestore("Gem"); }), "Gem is not restorable");
}

TEST_F(InventoryServiceTest, AFramesChangesAreOneWriteThatKeepsUnknownItems)
{
    // "Old" is not in the content, yet its entry must come through the next write unchanged.
    Restart(R"({"Items":{"Old":{"Amount":7,"TimeStampLastRestore":1}}})");
    inventory->Add({"Gem", 2}, "");
    inventory->Add({"Gem", 2}, "");
    EXPECT_THAT(preferences.GetString("InventorySave_v2"), testing::Not(testing::HasSubstr("Gem")));
    // Taken before the frames run, as the saved stamp is expected to carry this time.
    const int64_t now = time.TimeStamp();
    RunFrames();
    EXPECT_EQ(prefs.GetString("InventorySave_v2"),
              R"({"Items":{"Old":{"Amount":7,"TimeStampLastRestore":1},"Gem":{"Amount":4,"TimeStampLastRestore":)" +
                  std::to_string(now) + "}}}");

    // Claimed rewards are in the save at once, with no frame run in between, unlike the two
    // additions above.
    inventory->ClaimRewards({{"ResLog", 3}, {"Gem", 1}}, "mail");
    EXPECT_THAT(prefs.GetString("InventorySave_v2"), HasSubstr(R"("ResLog":{"Amount":3)"));
    // Removal keeps the entry but sets both numbers to 0, and the item then counts as never
    // received. A balance of 0 alone does not have that effect.
    inventory->RemoveItemFromInventory("Gem", "");
    EXPECT_THAT(prefs.GetString("InventorySave_v2"), HasSubstr(R"("Gem":{"Amount":0,"TimeStampLastRestore":0})"));
    EXPECT_FALSE(inventory->WasItemEverReceived("Gem"));
}

TEST_F(InventoryServiceTest, EnergyComesBackByWholePeriodsUpToItsCap)
{
    // With no save, energy starts at its cap of 5, and 0 means that no restore is due.
    EXPECT_EQ(inventory->GetBalance("Fuel"), 5);
    EXPECT_EQ(inventory->GetNextRestore("Fuel"), 0);
    const int64_t start = time.TimeStamp();
    inventory->ApplyItemChange("Fuel", -3, "");

    // 2 are left after the -3. Of the 700 seconds one whole period of 600 counts, which gives 3,
    // and the other 100 stay as progress towards the next. Spending 1 more does not reset that
    // progress, so the next restore is due at start + 1200, also after a restart.
    loop.RunFrame(700);
    EXPECT_EQ(inventory->GetBalance("Fuel"), 3);
    inventory->ApplyItemChange("Fuel", -1, "");
    Restart();
    EXPECT_EQ(inventory->GetBalance("Fuel"), 2);
    EXPECT_EQ(inventory->GetNextRestore("Fuel"), start + 1200);

    // A day is 144 periods, but restoring stops at 5. An addition may go above the cap, to 7, and
    // the surplus is neither cut nor added to a day later.
    loop.RunFrame(86'400);
    inventory->ApplyItemChange("Fuel", 2, "");
    loop.RunFrame(86'400);
    EXPECT_EQ(inventory->GetBalance("Fuel"), 7);
}

TEST_F(InventoryServiceTest, AStampFromTheFutureTakesNoEnergyAway)
{
    // The stamp is the largest int64_t, so arithmetic on it must neither overflow nor yield
    // negative periods. The negative Gem balance, which has no stamp at all, is read as 0.
    Restart(R"({"Items":{"Fuel":{"Amount":2,"TimeStampLastRestore":9223372036854775807},"Gem":{"Amount":-4}}})");
    EXPECT_EQ(inventory->GetBalance("Fuel"), 2);
    EXPECT_GT(inventory->GetNextRestore("Fuel"), time.TimeStamp());
    EXPECT_EQ(inventory->GetBalance("Gem"), 0);

    loop.RunFrame(1200);
    EXPECT_EQ(inventory->GetBalance("Fuel"), 2) << "The server has yet to tell whether the clock is wrong";
    // Initializing the time without a network settles the question the message above speaks of.
    // The inventory built after that counts a full period of 600 seconds from now, not from the
    // stamp.
    network.reachable = false;
    time.Initialize();
    RunFrames();
    Restart();
    EXPECT_EQ(inventory->GetNextRestore("Fuel"), time.TimeStamp() + 600);
}

TEST_F(InventoryServiceTest, WithoutAGateAnItemCanBeSearchedButNotCrafted)
{
    // Gem sets neither gate: a missing search gate lets the item through, a missing craft gate
    // bars it. ResLog waits for "Forest" with both, while converting asks for no gate.
    EXPECT_TRUE(inventory->IsSearchable("Gem"));
    EXPECT_FALSE(inventory->IsSearchable("ResLog"));
    EXPECT_FALSE(inventory->IsCraftable("ResLog"));
    EXPECT_TRUE(inventory->IsConvertable("ResLog"));

    tutorial.completedSegments = {"Forest", ""};
    EXPECT_TRUE(inventory->IsSearchable("ResLog"));
    EXPECT_TRUE(inventory->IsCraftable("ResLog"));
    EXPECT_FALSE(inventory->IsCraftable("Gem"));
}

TEST_F(InventoryServiceTest, AnalyticsHearOfCurrenciesAndResources)
{
    std::vector<std::string> events;
    Start<Lumeno::LumenoApp>().Analytics().OnEvent.Subscribe(owner, [&](const Lumeno::AnalyticsEvent& event) {
        // Leaves out events with another reason, such as that of the starting money.
        if (event.extra1 == "test")
            events.push_back(fmt::format("{} {} {} {}", event.name, event.tag, event.param1, event.param2));
    });
    inventory->FixState();
    auto& context = Start<AnalyticsContextService>(prefs);
    auto& analytics = Start<InventoryAnalyticsService>(*inventory, content, context);
    analytics.FixState();
    EXPECT_THAT(context.Json(), HasSubstr(R"("currencies":{"Dollar":50})"));

    // Fuel is missing from the expected events because energy is not reported. For currencies the
    // last number is the balance before the change, 50 and 0; for ResLog it is 4, though it
    // started from 0.
    inventory->ClaimRewards({{"Dollar", -20}, {"Gem", 3}, {"ResLog", 4}, {"Fuel", -1}}, "test");
    RunSeconds(10.1);

    EXPECT_THAT(events, ElementsAre("soft_outcome Dollar 20 50", "hard_income  3 0", "resources_income ResLog 4 4"));
    EXPECT_THAT(context.Json(), HasSubstr(R"("currencies":{"Dollar":30,"Gem":3,"ResLog":4})"));

    inventory->ApplyItemChange("Gem", -2, "test");
    // Disposing must send what is still waiting, as no time has passed since the change for the
    // usual report.
    analytics.Dispose();
    EXPECT_EQ(events.back(), "hard_outcome  2 3") << "What the mode's end leaves unreported";
}

using CostHistoryServiceTest = SavesFixture;

TEST_F(CostHistoryServiceTest, RewardsGrowWithTheHighestPrice)
{
    auto& history = Start<CostHistoryService>(saves);
    // 3 is the factor and 20 the least result. With no history the answer is 20; with a highest
    // price of 10.5 it is 31.5, cut to 31. The lower price of 5 changes nothing and so causes no
    // save.
    const CoefficientRewardInfo reward{"Dollar", 3, 20};
    EXPECT_EQ(history.GetMaxCostCoefficient(reward), 20);

    history.UpdateMaxCosts({{"Dollar", 10.5f}});
    EXPECT_TRUE(WasSaved());
    history.UpdateMaxCosts({{"Dollar", 5}});
    EXPECT_FALSE(WasSaved());
    EXPECT_EQ(history.GetMaxCostCoefficient(reward), 31);

    const auto tracker = std::make_shared<CostTracker>(std::make_shared<Cost>(Cost{{"ResLog", 8}}),
                                                       std::make_shared<Cost>(Cost{{"ResLog", 3}}));
    const QuestCostData quest = history.CreateQuestCostData(tracker);
    // Spending after the data was made still shows in it, 3 + 1 = 4, so the cost is shared with
    // the tracker and not copied. The save holds only the price of 8.
    tracker->Spent().Add({{"ResLog", 1}});
    EXPECT_EQ(quest.Cost->GetValueByIdOrZero("ResLog"), 4);
    EXPECT_EQ(prefs.GetString("CostHistory"),
              R"({"MaxCosts":{"Dollar":10.5},"LastQuestCost":{"Price":[{"id":"ResLog","value":8.0}]}})");
    tracker->Dispose();
}

} // namespace
} // namespace Game
