/*
 * Checks which asset bundles the game fetches, when, and what the player sees meanwhile. Rules in
 * the remote config tie bundle labels to tutorial steps, and a fake source takes the place of the
 * real downloads. The fake notes each label it is asked for, and the test ends the downloads by
 * setting one shared outcome. Both the loading screen and the background loader are judged by that
 * list of labels.
 */
#include "Engine/Assets/IBundleSource.h"
#include "Engine/Canvas/Text.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Services/Cloud/BackgroundBundlesLoader.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Support/GameFixture.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

/// Four megabytes, which stay at five eighths until the test says how it ends.
struct FakeBundles final : IBundleSource {
    // It looks at the source's outcome at each call, so setting that once ends all open downloads
    // together. The source must outlive it.
    struct Download final : IBundleDownload {
        explicit Download(const FakeBundles& source) : source(source) {}
        bool IsDone() const override { return source.outcome.has_value(); }
        // Only valid once IsDone() is true, as an outcome that is not set can't be read.
        bool Succeeded() const override { return *source.outcome; }
        float Progress() const override { return 0.625f; }

        const FakeBundles& source;
    };

    // 4 << 20 is 4194304 bytes. At a progress of 0.625 the screen has to say "2.5/4.0 MB".
    Task<std::optional<int64_t>> GetDownloadSizeAsync(std::vector<std::string>) override { co_return 4 << 20; }
    std::unique_ptr<IBundleDownload> StartDownload(const std::vector<std::string>& labels) override
    {
        started.insert(started.end(), labels.begin(), labels.end());
        return std::make_unique<Download>(*this);
    }

    std::vector<std::string> started;
    std::optional<bool> outcome;
};

class BundlesPlayTest : public GameFixture {
protected:
    void StartWithRules(std::string_view rules)
    {
        SetRemoteConfig(
            fmt::format(R"({{"game_settings": {{"Bundles": {{"Rules": [{}], "RetryDelaySeconds": 1}}}}}})", rules));
        Start();
        // Both users get the same object, so `started` lists the labels in one order, whoever
        // asks.
        Resolve<AssetsDownloadService>().SetBundleSource(bundles);
        AssetsManager::Instance().Downloads().SetBundleSource(bundles);
    }

    static std::string Rule(std::string_view step, std::string_view label)
    {
        return fmt::format(R"({{"DownloadAfterTutorialStep": "{}", "LoadLabels": ["{}"]}})", step, label);
    }

    void Complete(const std::string& step) { Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", step); }

    bool Shows(std::string_view text) const
    {
        return std::ranges::any_of(Scene::Current().FindComponents<Text>(),
                                   [&](const auto& label) { return label->GetText() == text; });
    }

    const std::shared_ptr<FakeBundles> bundles = std::make_shared<FakeBundles>();
};

TEST_F(BundlesPlayTest, TheLoadingScreenWaitsForWhatTheLevelLacks)
{
    StartAndLoad();
    // This first run only serves to learn a label that the level really needs.
    const std::string label = Resolve<LevelGroupContent>().CollectLabels(Resolve<LevelConfig>()).back();
    // No step called "never" is completed, so the rules alone give no reason to download. The
    // second label must not turn up at all.
    StartWithRules(Rule("never", label) + "," + Rule("never", "OfAnotherLevel"));

    RunUntil(
        "the download is shown", [&] { return Shows("2.5/4.0 MB"); }, 5);
    TakePicture("progress");
    bundles->outcome = false;
    WaitFor<NoInternetPopup>(1);
    RunSeconds(0.5);
    TakePicture("failed");
    EXPECT_FALSE(Shows("2.5/4.0 MB") || FindObjectOrNull("CloseButton"));

    bundles->outcome = true;
    Tap("RetryButton");
    RunUntilGameplay();
    // Once for the failed download and once for the retry.
    EXPECT_THAT(bundles->started, ElementsAre(label, label));
}

TEST_F(BundlesPlayTest, ALevelFetchesWhatTheTutorialHasReachedUntilItIsLeft)
{
    bundles->outcome = false;
    StartWithRules(Rule("early", "Mine") + "," + Rule("late", "Desert"));
    RunUntilGameplay();
    EXPECT_THAT(bundles->started, IsEmpty());

    // Completing the step twice must not start a second download. The failed first try and its
    // retry after one second make two entries within 1.5 seconds.
    Complete("early");
    Complete("early");
    RunSeconds(1.5);
    EXPECT_THAT(bundles->started, ElementsAre("Mine", "Mine"));

    auto& loader = Resolve<BackgroundBundlesLoader>();
    // Outside a level neither the pending retry nor the newly reached step may start anything.
    loader.ExitLevel();
    Complete("late");
    RunSeconds(1.5);
    EXPECT_THAT(bundles->started, SizeIs(2));

    // The label that failed is tried again first, and this time it succeeds, so the next one
    // follows.
    bundles->outcome = true;
    loader.StartLevel();
    RunSeconds(1.5);
    EXPECT_THAT(bundles->started, ElementsAre("Mine", "Mine", "Mine", "Desert"));
}

} // namespace
} // namespace Game
