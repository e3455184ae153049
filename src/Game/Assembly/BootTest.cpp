/*
 * Tests three parts of the game's start: how progress is summed up, how long a sign-in may hold up
 * the start, and how the pictures of one level give way to those of the next. Waiting is measured
 * on the game's clock, and the internet is a fake one.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Waits.h"
#include "Game/Assembly/InitializationQueue.h"
#include "Game/Assembly/ResourcesService.h"
#include "Game/Base/ProgressReporter.h"
#include "Toolkit/AssetResources/AssetsManager.h"
#include "Toolkit/HalvexTools/FakeInternet.h"
#include "Toolkit/HalvexTools/GeneralAnalyticsSender.h"

namespace Game {
namespace {

using testing::HasSubstr;

TEST(ProgressReporterTest, AGroupIsTheWeightedMeanOfItsMembers)
{
    ProgressGroupReporter group(1);
    EXPECT_EQ(group.Progress(), 0);

    group.GetProgressReporter(20, "Download")->Report(0.5f);
    const auto inner = group.GetGroupReporter(50);
    group.GetProgressReporter(3, "Rest");
    // A group whose weights sum to 0 must count as 0, not divide by it, even though its only
    // member is done.
    inner->GetProgressReporter(0, "Weightless")->Report(1);
    // Of 20 + 50 + 3 = 73, only half of the 20 is done.
    EXPECT_FLOAT_EQ(group.Progress(), 10 / 73.f);

    // The inner group is now at 1 of 0 + 1 + 4, a fifth. A fifth of its 50 is 10, which with the
    // 10 from before makes 20.
    inner->GetProgressReporter(1, "Done")->ReportDone();
    inner->GetProgressReporter(4, "Waiting");
    EXPECT_FLOAT_EQ(group.Progress(), 20 / 73.f);
}

class SignInTest : public EngineTest, HalvexTools::GeneralAnalyticsSender {
protected:
    using SignIn = Task<Nakama::SessionPtr>;

    // Makes this fixture the sender that reports go to.
    SignInTest() { Instance = this; }

    static SignIn AnswerAfter(double seconds, const char* error, CancellationToken)
    {
        co_await Seconds(seconds);
        if (error)
            throw std::runtime_error(error);
        // An empty session will do, as the test looks only at times and reports.
        co_return nullptr;
    }

    std::vector<std::string> errors;

private:
    using GeneralAnalyticsSender::trackEvent;
    // Keeps only the message, which is what the cases compare.
    void trackEvent(Text, Text message, Text) override { errors.emplace_back(message); }
};

TEST_F(SignInTest, ASlowOrFailingSignInIsReportedOnceAndTheStartGoesOn)
{
    // The limit is 10 seconds: an answer after 9 is in time, one after 30 is given up at 10, and a
    // failure ends the wait at once, after 2.
    struct {
        double answerAfter;
        const char* error;
        double goesOnAfter;
        std::vector<std::string> reported;
    } const cases[] = {
        {9, nullptr, 9, {}},
        {30, nullptr, 10, {"Auth timed out after 10s, continuing offline"}},
        {2, "Banned", 2, {"Auth failed, continuing offline: Banned"}},
    };
    for (const auto& [answerAfter, error, goesOnAfter, reported] : cases) {
        SCOPED_TRACE(answerAfter);
        const double start = Clock::GameTime();
        const SignIn signIn = AnswerAfter(answerAfter, error, owner.Token());

        Finish(InitializationQueue::AuthenticateWithTimeoutAsync(signIn, owner.Token()));

        EXPECT_NEAR(Clock::GameTime() - start, goesOnAfter, 0.05);
        // Taking the list also empties it, so that the next case starts without reports.
        EXPECT_EQ(std::exchange(errors, {}), reported);
        // Giving up does not end the sign-in itself: the one of 30 seconds is still under way.
        EXPECT_EQ(signIn.IsDone(), answerAfter < 10);
    }
}

using ResourcesServiceTest = EngineTest;

TEST_F(ResourcesServiceTest, ALevelsLabelsReplaceThoseOfTheLastLevel)
{
    // One picture for each label, so the cache shows which label is loaded.
    WriteContent("catalogue.json", R"({"Prison": ["sprites/icons/Gem.png"], "Wild": ["sprites/icons/Dollar.png"]})");
    FakeInternet internet;
    auto& assets = Start<AssetsManager>(internet);
    auto& resources = Start<ResourcesService>(assets);
    const auto isCached = [&](const char* path) { return assets.Cache().IsCached(path); };
    const auto group = std::make_shared<ProgressGroupReporter>(1);

    Finish(resources.LoadAssetsAsync({"Prison"}, group, {}));
    EXPECT_TRUE(isCached("sprites/icons/Gem.png"));
    EXPECT_EQ(group->Progress(), 1);

    const auto next = std::make_shared<ProgressGroupReporter>(1);
    const Task<> loading = resources.LoadAssetsAsync({"Wild", "Wild", "Unknown"}, next, {});
    // The last level's picture is gone as soon as the call returns, before the new ones are waited
    // for.
    EXPECT_FALSE(isCached("sprites/icons/Gem.png"));
    EXPECT_THAT(ErrorOf([&] { Finish(loading); }), HasSubstr("Unknown"));
    // The label that fails doesn't keep the other from being loaded.
    EXPECT_TRUE(isCached("sprites/icons/Dollar.png"));
    // "Wild" is named twice but counts once: one of two labels is done.
    EXPECT_EQ(next->Progress(), 0.5f);
}

} // namespace
} // namespace Game
