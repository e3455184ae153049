/*
 * Reports one error while a sender is installed and another after it has gone, and checks where
 * each ends up.
 */
#include "Toolkit/HalvexTools/AnalyticsErrorSender.h"

#include "Engine/Core/EngineTest.h"
#include "Toolkit/HalvexTools/CallStack.h"
#include "Toolkit/HalvexTools/GeneralAnalyticsSender.h"

namespace HalvexTools {
namespace {

// Installs itself when constructed and keeps the three texts of each event in a row.
struct RecordingSender final : GeneralAnalyticsSender {
    RecordingSender() { Instance = this; }

    using GeneralAnalyticsSender::trackEvent;
    void trackEvent(Text name, Text first, Text second) override
    {
        texts.insert(texts.end(), {std::string(name), std::string(first), std::string(second)});
    }

    std::vector<std::string> texts;
};

} // namespace

using AnalyticsErrorSenderTest = Engine::EngineTest;

TEST_F(AnalyticsErrorSenderTest, SendsTheMessageWithTheCallersStackAsLongAsASenderExists)
{
    {
        RecordingSender sender;
        AnalyticsErrorSender::SendAnalyticsError("Timed out");

        const std::string aboveThisTest = CallStack(1);
        // The sent stack begins with this test, which CallStack(1) skips when called from here. So
        // it ends with the same lines and has exactly one more.
        ASSERT_THAT(sender.texts, testing::ElementsAre("CustomError", "Timed out", testing::EndsWith(aboveThisTest)));
        EXPECT_EQ(std::ranges::count(sender.texts[2], '\n'), std::ranges::count(aboveThisTest, '\n') + 1);
    }
    // The sender ended with its block, so the message is expected in the log.
    AnalyticsErrorSender::SendAnalyticsError("Too late");
    EXPECT_EQ(log.Take("Too late"), 1);
}

} // namespace HalvexTools
