/*
 * Pins down the arithmetic, the notifications and the stored form of cost lists, and what
 * trackers, prices and drop rates make of amounts. Lists are compared whole or as text, so that
 * order and ids count too. Listeners and trackers are checked across a series of changes to one
 * shared cost.
 */
#include "Game/Data/Values/Cost.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Data/Values/DropRate.h"

namespace Game {
namespace {

using CostTest = EngineTest;

TEST_F(CostTest, IsZeroOnlyWithNothingToPay)
{
    EXPECT_TRUE(Cost().IsZero());
    EXPECT_TRUE(Cost({{"Dollar", 0}, {"Gem", -1}}).IsZero());
    EXPECT_FALSE(Cost({{"Dollar", 0}, {"Gem", 0.5}}).IsZero());
}

TEST_F(CostTest, SubtractsInWholeUnits)
{
    // The last row shows that a negative amount loses its fraction towards zero: 5 - (-3) = 8,
    // where rounding down would give 9.
    const struct {
        Price from, taken;
        float left;
    } cases[] = {
        {{"Dollar", 10.9}, {"Dollar", 3.2}, 7},
        {{"Dollar", 5}, {"Dollar", 8}, 0},
        {{"Dollar", 5}, {"Gem", 2}, 5},
        {{"Dollar", 5}, {"Dollar", -3.9}, 8},
    };
    for (const auto& [from, taken, left] : cases)
        EXPECT_EQ(Cost{from} - Cost{taken}, Cost({{"Dollar", left}})) << from.ToString() << " - " << taken.ToString();
}

TEST_F(CostTest, TellsOfEachChangeOnce)
{
    Cost cost{{"Dollar", 5}};
    std::vector<std::string> seen;
    cost.OnCostChanged().Subscribe(owner, [&] { seen.push_back(cost.ToString()); });

    // No gems are listed, so the amounts stay as they are, yet the listener is called and records
    // "Dollar = 5".
    cost.Remove({{"Gem", 1}});
    cost.Add({{"Gem", 2}, {"Dollar", 1.5}});
    // The copy has no listeners, so clearing it records nothing and leaves `cost` intact.
    Cost(cost).Clear();
    // 2 - 3 stops at 0, and the item stays in the list.
    cost.Remove({{"Gem", 3}});
    cost = {{"XP", 1}};
    cost.Clear();

    EXPECT_THAT(seen, testing::ElementsAre("Dollar = 5", "Dollar = 6.5,Gem = 2", "Dollar = 6.5,Gem = 0", "XP = 1", ""));
}

TEST_F(CostTest, KeepsItsStoredForm)
{
    // Compared as exact text, so a renamed field fails here even if it could still be read back.
    const std::string stored = R"({"Price":[{"id":"Dollar","value":37.0}]})";
    EXPECT_EQ(ToJson(Cost{{"Dollar", 37}}), stored);
    EXPECT_EQ(FromJson<Cost>(stored, "a save"), Cost({{"Dollar", 37}}));
}

TEST_F(CostTest, TrackerFollowsPaymentsUntilItEnds)
{
    const auto spent = std::make_shared<Cost>(Cost{{"Dollar", 10}});
    CostTracker tracker(std::make_shared<Cost>(Cost{{"Dollar", 100}, {"ResLog", 4}}), spent);
    EXPECT_EQ(tracker.Left().ToString(), "Dollar = 90,ResLog = 4");

    // 10 + 120 is more than the 100 asked for, so 0 is left. Gems are not in the price and do not
    // appear.
    spent->Add({{"Dollar", 120}, {"Gem", 1}});
    EXPECT_EQ(tracker.Left().ToString(), "Dollar = 0,ResLog = 4");

    tracker.Dispose();
    // The tracker keeps its last result: still 4 logs, not 3.
    spent->Add({{"ResLog", 1}});
    EXPECT_EQ(tracker.Left().GetValueByIdOrZero("ResLog"), 4);
}

TEST_F(CostTest, PricesAreLabelledAndNeverMixed)
{
    EXPECT_EQ((Price{"Gem", 0}).ToPriceString(false), "Free");
    EXPECT_EQ((Price{"Gem", 0}).ToPriceString(true), "0");
    EXPECT_EQ((Price{"Gem", 750} * 2).ToPriceString(), "1.5K");
    EXPECT_EQ(ErrorOf([] { Price{"Gem", 1}.Add({"Dollar", 1}); }), "Different currency");
}

TEST_F(CostTest, OfTwoPricesOfOneItemTheLaterSetsHowFastItIsPaid)
{
    RunFrames();
    const AcceleratorDropRate rate(Cost{{"Dollar", 10}, {"Dollar", 600}});

    EXPECT_FLOAT_EQ(rate.GetDropRate("Dollar"), 600 * Clock::Delta());
    EXPECT_THROW(rate.GetDropRate("Gem"), std::out_of_range);
}

} // namespace

} // namespace Game
