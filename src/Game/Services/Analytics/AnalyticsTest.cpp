/*
 * Checks that the context is refreshed on request and saved only on a change, and that the
 * accumulator times and sums its batches.
 */
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Analytics/AnalyticsFlowAccumulator.h"
#include "Game/Services/Saves/SavesFixture.h"

namespace Game {
namespace {

using AnalyticsTest = SavesFixture;

TEST_F(AnalyticsTest, TheContextAsksItsProvidersAndIsOnlyWrittenWhenItHasChanged)
{
    // The stored prison must give way to the default, while chapter 2 must survive the load.
    prefs.SetString("AnalyticsContext", R"({"prison": "other", "chapter": 2})");
    auto& context = Start<AnalyticsContextService>(prefs);
    context.UpdateAnalyticsContext().Subscribe(owner, [&] { context.SetLevelXpAndMaxXp(3, 1, 4); });
    context.SetAnalyticsCurrency("Gem", 5);

    EXPECT_EQ(context.Json(), R"({"prison":"prison_1","star_level":3,"stars":1,"stars_total":4,"quest":0,)"
                              R"("upgrade_n":0,"prisoners":0,"safe_max":0,"currencies":{"Gem":5},"expedition":null,)"
                              R"("chapter":2})");
    EXPECT_TRUE(WasSaved());

    // Dollar has no entry, so 0 is no change, and the subscriber repeats the same level values:
    // nothing is left to save.
    context.SetAnalyticsCurrency("Dollar", 0);
    context.Json();
    EXPECT_FALSE(WasSaved());

    context.SetLastExpedition("Forest", 3);
    context.SetAnalyticsCurrency("Gem", 0);
    EXPECT_THAT(context.Json(), testing::HasSubstr(R"({"Gem":0},"expedition":"Forest_3")"));
}

TEST_F(AnalyticsTest, ABatchSumsByPlaceAndStaysOpenWhileChangesKeepComing)
{
    std::vector<FlowEvent> sent;
    auto& flows = Start<AnalyticsFlowAccumulator>([&](const FlowEvent& flow) { sent.push_back(flow); });
    // A change of 0 opens no batch, so the 5 seconds after it do not count towards the next
    // deadline.
    flows.Record("Dollar", 0, 100, "nothing");
    RunSeconds(5);

    flows.Record("Dollar", -2, 100, "B");
    flows.Record("Dollar", 5, 98, "A");
    flows.Record("Dollar", 3, 103, "A");
    RunSeconds(9.9);
    EXPECT_TRUE(sent.empty());
    RunSeconds(0.2);
    // The loss was recorded first but is sent last. Both chains start from 100, the balance before
    // the batch's first change.
    EXPECT_EQ(sent, (std::vector<FlowEvent>{{"Dollar", 8, 100, 108, "A"}, {"Dollar", -2, 108, 106, "B"}}));

    sent.clear();
    for (int second = 0; second < 15; ++second) {
        flows.Record("Dollar", 1, 106 + second, "A");
        RunSeconds(1);
    }
    // The last change came at second 14, so the deadline is 16. The clock now goes to 15.9, and
    // then to 16.1.
    RunSeconds(0.9);
    EXPECT_TRUE(sent.empty());
    RunSeconds(0.2);
    EXPECT_EQ(sent, (std::vector<FlowEvent>{{"Dollar", 15, 106, 121, "A"}}));
}

} // namespace
} // namespace Game
