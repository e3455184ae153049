/*
 * Starts the whole game and checks the way to gameplay: requests to the publisher, the loading
 * screen, the order of the steps, update prompts, bad remote settings, and timers and settings
 * across restarts. Tests that care only about the result call StartAndLoad; those that watch the
 * way call Start, run some frames and then RunUntilGameplay. Remote settings and content overlays
 * are put in place before the start, which reads them.
 */
#include "Engine/Core/Files.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Net/LoopbackServer.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/InitializationQueue.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Settings/SettingsService.h"
#include "Game/Services/Timers/TimerService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;

using BootPlayTest = GameFixture;

TEST_F(BootPlayTest, ThePublishersHostsAreAskedOnceTheyAreSet)
{
    LoopbackServer server;
    // One answer serves every path, so it holds the fields for both services, and the requests are
    // told apart by their path alone.
    server.AnswerWith(
        [](const ReceivedRequest&) -> ScriptedAnswer { return {.body = R"({"timestamp": 1800000000, "lines": []})"}; });
    const TemporaryFolder content;
    // Declared after the folder, so it is destroyed first: the overlay is taken away while its
    // files still exist.
    const ScopeExit removeOverlay([] { Content::SetOverlay({}); });
    Content::SetOverlay(content.Path());
    // Doubled braces are literal ones for fmt, and {0} puts the server's address in for both
    // hosts.
    WriteFile(content.Path() / "publisher/links.json",
              fmt::format(R"({{"support": "", "liveRuntimeHost": "{0}", "promotionHost": "{0}"}})", server.Url("")));

    StartAndLoad();

    for (const char* path : {"/runtime", "/promo/v1"})
        RunUntil(path, [&] { return std::ranges::count(server.Requests(), path, &ReceivedRequest::path) > 0; });
}

// Music is switched before an orderly restart, Haptic just before a kill, so the second must be
// stored within the few frames in between. Sounds is left alone and shows that the others don't
// drag it along.
TEST_F(BootPlayTest, TheGameStartsInThePrisonAndComesBackWithItsSettings)
{
    Start();
    RunFrames(8);
    EXPECT_TRUE(Resolve<LoadingScreenService>().IsLoadingScreenActive());
    EXPECT_TRUE(FramePace::Current().IsHurried());
    TakePicture("loading");

    RunUntilGameplay();
    RunSeconds(0.5);
    TakePicture("level");
    EXPECT_FALSE(Resolve<LoadingScreenService>().IsLoadingScreenActive());
    EXPECT_FALSE(FramePace::Current().IsHurried());
    EXPECT_EQ(Resolve<LevelConfig>().Id, "Prison_1");
    EXPECT_EQ(Preferences::Current().GetString("GameModeSave"), R"({"GameMode":"Level","LevelId":""})");

    Resolve<SettingsService>().Switch(SettingsType::Music);
    Restart();
    Resolve<SettingsService>().Switch(SettingsType::Haptic);
    RunFrames();
    KillAndRestart();

    const auto& settings = Resolve<SettingsService>();
    EXPECT_FALSE(settings.IsOn(SettingsType::Music));
    EXPECT_FALSE(settings.IsOn(SettingsType::Haptic));
    EXPECT_TRUE(settings.IsOn(SettingsType::Sounds));
}

// Only the order within a chain is checked; other steps may come between. Shared names tie the
// chains together: WarmupShaders stands in the first and third, AudioService in the second and
// third.
TEST_F(BootPlayTest, TheStepsOfTheStartUpKeepTheirOrder)
{
    using Steps = std::vector<std::string>;
    Steps done;
    Start();
    Resolve<InitializationQueue>().OnStepDone().Subscribe(Resolve<Container>(), [&](const std::string& step) {
        // A scope without a parent is the root, so no step may end after the game's own scope has
        // been built.
        EXPECT_FALSE(Container::Innermost().Parent()) << "The game scope was built before " << step;
        done.push_back(step);
    });
    RunUntilGameplay();

    const Steps chains[] = {
        {"Assets", "SystemAssets", "UpdateLanguage", "UpdateScreenContent", "WarmupShaders", "LoadShared"},
        {"LumenoInit", "RemoteData", "DirIziri", "KorvaneServices", "AudioService"},
        {"WarmupShaders", "AudioService", "VersionCheck", "Auth", "SaveConflict", "Migration"},
    };
    for (const Steps& chain : chains)
        EXPECT_THAT(done, HasInOrder(chain));
}

TEST_F(BootPlayTest, AnUpdateHoldsTheStartUntilThePlayerDeclines)
{
    // The soft limit is far ahead and the forced one low, so the prompt has a No button. Until it
    // is tapped, gameplay must not begin.
    SetRemoteConfig(R"({"game_settings": {"VersionUpdateContent":
        {"SoftUpdateVersion": "99.0.0", "ForceUpdateVersion": "1.0.0", "GameURL": ""}}})");
    Start();
    RunSeconds(5);
    TakePicture("update");
    EXPECT_FALSE(IsInGameplay());

    Tap("ChoiceButtonsRoot/NoButton");
    RunUntilGameplay();
}

// Both cases are valid JSON: one lists the same item twice, the other empties each section. The
// start fails once with them, is repeated without the remote settings and ends with dollars in the
// purse.
TEST_F(BootPlayTest, RemoteSectionsThatReadWellAndAreWrongDoNotKeepThePlayerOut)
{
    std::map<std::string, std::string> allEmpty;
    for (const SectionInfo& section : AllSections())
        allEmpty[section.name] = "{}";
    const std::string cases[] = {R"({"Inventory": {"Items": [{"ItemId": "Gem"}, {"ItemId": "Gem"}]}})",
                                 ToJson(allEmpty)};

    for (const std::string& settings : cases) {
        SCOPED_TRACE(settings);
        SetRemoteConfig(R"({"game_settings": )" + settings + "}");
        StartAndLoad();

        EXPECT_GT(Resolve<InventoryService>().GetBalance("Dollar"), 0);
        EXPECT_EQ(log.Take("did not start with the remote ones"), 1);
        EXPECT_EQ(log.Take(" failed"), 1);
    }
}

// About 5 + 600 + 4.5 seconds pass. Offline and ServerTime count them all, roughly 610, the two
// gameplay modes only the 10 played, and the expeditions' none, as he stays in the prison. So 390,
// 990 and 1000 seconds remain, give or take 2.
TEST_F(BootPlayTest, TimersOfAllModesComeRightThroughARestart)
{
    constexpr int Duration = 1000;
    const std::pair<TimerMode, int> passed[] = {
        {TimerMode::Offline, 610},           {TimerMode::Gameplay, 10},    {TimerMode::GameplayLevel, 10},
        {TimerMode::GameplayExpeditions, 0}, {TimerMode::ServerTime, 610},
    };
    const auto idOf = [](TimerMode mode) { return std::string(EnumName(mode)); };
    StartAndLoad();
    for (const auto& [mode, seconds] : passed)
        Resolve<TimerService>().CreateTimer(idOf(mode), Duration, mode);

    RunSeconds(5);
    Quit();
    StayAway(10min);
    StartAndLoad();
    RunSeconds(4.5);

    for (const auto& [mode, seconds] : passed)
        EXPECT_NEAR(Resolve<TimerService>().GetCreatedTimer(idOf(mode))->RemainingTime(), Duration - seconds, 2)
            << idOf(mode);
}

// The sanitizers and the watch on the log are the judges.
TEST_F(BootPlayTest, TheGameEndsCleanlyAtAnyMomentOfItsStart)
{
    // Tries each frame up to 16, then widens the steps: 18, 20 and so on, by 3 from 32. Nothing
    // quits the game between rounds, so the next Start meets it wherever the frames left it. The
    // limit of 600 keeps a start that never arrives from looping forever.
    for (int frames = 0; true; frames += 1 + frames / 16) {
        SCOPED_TRACE(frames);
        Start();
        RunFrames(frames);
        if (IsInGameplay())
            break;
        ASSERT_LT(frames, 600);
    }
}

} // namespace
} // namespace Game
