/*
 * Plays one account on two devices and checks what happens when the cloud holds a game other than
 * the local one. Device A leaves 15000 dollars in the cloud, then B starts and is asked whether to
 * keep its own game or load that one. The tests change the stored objects, make requests fail or
 * move the clock between these steps. Where nothing may be touched, they compare the whole set of
 * saves, local or in the cloud, before and after.
 */
#include "Cloud/CloudSaveFixture.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Audio/AudioMixer.h"
#include "Engine/Core/Application.h"
#include "Engine/Core/DateFormat.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Records/Json.h"
#include "Engine/Runtime/FatalError.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Base/PlayTestEnvironment.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;

constexpr int DollarsOfA = 15000;

/// Device A has left its game in the cloud, by a single upload. B comes next.
class SaveConflictPlayTest : public CloudSaveFixture {
protected:
    void SetUp() override
    {
        PlayOn(Device::A, DollarsOfA);
        ChangeTo(Device::B);
    }

    // All objects are read and written back with one changed, as the server takes the whole set.
    // The game's own uploads play no part in it.
    void SetInCloud(const std::string& key, std::string text)
    {
        Saves saves = CloudSaves();
        saves[key] = std::move(text);
        server.SetObjects(UserId(), cloudFeatures.Collection, saves);
    }

    SessionMetaSave CloudSession() { return FromJson<SessionMetaSave>(CloudSaves().at("SessionData"), "SessionData"); }

    // Only the version in the session record changes, so the rest of A's game stays loadable.
    void MakeTheCloudTooNew()
    {
        SessionMetaSave session = CloudSession();
        session.ApplicationVersion = Version{99, 0, 1};
        SetInCloud("SessionData", ToJson(session));
    }

    void LookAt(std::string_view picture)
    {
        RunSeconds(0.6);
        TakePicture(picture);
    }
};

// Each planted text stands for one duty of loading: cloud texts must arrive, and local ones that
// the cloud lacks must go. The balance alone would not show either.
TEST_F(SaveConflictPlayTest, LoadingBringsAllOfTheOtherGameAndLeavesNothingOfThisOne)
{
    SetInCloud("SettingsStateSave", R"({"Music": false})");
    SetInCloud("PrisonLevelSaves", R"({"LastLevelRewarded": 7})");
    SetInCloud("AnalyticsContext", ToJson(AnalyticsContext{.UpgradesNumber = 41}));
    EditPreferences([](Preferences& preferences) {
        preferences.SetString("LinkClicks", "{}");
        preferences.SetString("MailClaims", R"(["a letter"])");
        // This marks the local game as a restored copy. The mark has to go with that game, or its
        // warning would show after loading.
        preferences.SetString(Preferences::RestoredCopyKey, "2026-01-01");
    });
    // Read now, because B's upload replaces this record later.
    const SessionMetaSave ofA = CloudSession();

    StartUntilConflict();
    LookAt("conflict");
    EXPECT_EQ(TextOf("ServerSaveOption/Dollars/Amount"), "15K");
    EXPECT_EQ(TextOf("ServerSaveOption/Level/LevelText"), "7");
    EXPECT_EQ(TextOf("ServerSaveOption/ValidDateRoot/SaveTime"), FormatShortTime(ofA.CloudSaveRequest.utc));
    EXPECT_EQ(TextOf("LocalSaveOption/Dollars/Amount"), "0");
    EXPECT_TRUE(FindObjectOrNull("LocalSaveOption/NoDateRoot"));

    Tap("GoButtonRestore");
    LookAt("confirmation");
    // Saying no leads back to the question, and nothing of A's inventory has been written by then.
    Tap("NoButton");
    WaitFor<SaveConflictPopup>(1);
    EXPECT_FALSE(LocalSaves().contains("InventorySave_v2"));

    // One frame of 7200 seconds passes the time without playing it. Loading then has to work with
    // a token that has run out.
    FrameLoop::Current().RunFrame(2 * 60 * 60); // he thinks for longer than a token lasts
    Load();
    RunUntilGameplay();
    EXPECT_FALSE(FindOrNull<WarningSingleTextPopup>()) << "he no longer plays from a copy";
    RunUploads();

    EXPECT_EQ(Balance(), DollarsOfA);
    EXPECT_EQ(Resolve<GlobalSaveService>().PrisonLevelData().LastLevelRewarded, 7);
    EXPECT_FALSE(LocalSaves().contains("LinkClicks"));
    // Looked up in the preferences directly, since LocalSaves() only sees the keys that the cloud
    // mirrors.
    EXPECT_FALSE(Preferences::Current().HasKey("MailClaims"));
    EXPECT_FALSE(Resolve<SettingsService>().IsOn(SettingsType::Music));
    // The loaded setting has to reach the mixer too, not just the save.
    EXPECT_EQ(Audio::Current().Mixer("sounds/mixers/Music.json").GetGroup("Master").Volume(), 0);
    // Read from the cloud after B's upload, so B must have taken over A's record and not sent one
    // of its own.
    EXPECT_EQ(FromJson<AnalyticsContext>(CloudSaves().at("AnalyticsContext"), "").UpgradesNumber, 41);
    // The count goes on from A's sessions, with this run as one more.
    EXPECT_EQ(CloudSession().Sessions, ofA.Sessions + 1);
}

TEST_F(SaveConflictPlayTest, AFailedLoadTouchesNothingAndAsksAgain)
{
    StartUntilConflict();
    const Saves before = LocalSaves();
    // The first answer is an error of the server. The second arrives well but holds no saves, and
    // must not be taken for an empty game to load.
    for (const ScriptedAnswer& answer : {ScriptedAnswer{.status = 500}, ScriptedAnswer{.body = "{}"}}) {
        server.Fail(Route::ReadObjects, answer);
        Load();
        WaitFor<NoInternetPopup>(2);
        LookAt("failed");
        Tap("RetryButton");
        WaitFor<SaveConflictPopup>(1);
        EXPECT_EQ(LocalSaves(), before);
    }
    server.Mend();
    Load();
    RunUntilGameplay();
    EXPECT_EQ(Balance(), DollarsOfA);
}

// The tutorial record decides whether a copy of the current version may be loaded at all. An older
// version is allowed to lack it, because its progress is kept under another key.
TEST_F(SaveConflictPlayTest, ACopyWithoutAReadableTutorialIsRefusedUnlessItIsOfAnOlderVersion)
{
    const std::string tutorial = CloudSaves().at("TutorialsState_v3");
    StartUntilConflict();
    const Saves before = LocalSaves();
    // Half of the text is no JSON, while "{}" can be parsed but holds no progress.
    for (const std::string& damaged : {tutorial.substr(0, tutorial.size() / 2), std::string("{}")}) {
        SetInCloud("TutorialsState_v3", damaged);
        Load();
        WaitFor<WarningSingleTextPopup>(2);
        LookAt("damaged");
        Tap("OkButton");
        WaitFor<SaveConflictPopup>(1);
        EXPECT_EQ(LocalSaves(), before);
    }
    // Just one message for two refusals, because "{}" is readable as a record.
    EXPECT_EQ(log.Take("a record can't be read"), 1);

    SessionMetaSave session = CloudSession();
    // The current record is still "{}". With this version in the session, the older record beside
    // it is used instead, and its state 2 counts as completed.
    session.ApplicationVersion = Version{1, 12, 0};
    SetInCloud("SessionData", ToJson(session));
    SetInCloud("TutorialsState_v2", R"({"SegmentStates": {"show_chapter_2": 2}})");
    Load();
    RunUntilGameplay();
    EXPECT_TRUE(Resolve<TutorialSaveService>().IsTutorialSegmentCompleted("Main", "show_chapter_2"));
}

// Loading replaces the local saves before the new game has proved that it starts. The test breaks
// off after that point in two ways, by an exception and by a kill, and each time the next start
// has to bring the old game back and ask again.
TEST_F(SaveConflictPlayTest, ALoadedGameThatDoesNotStartGivesBackTheOneItReplaced)
{
    constexpr int DollarsOfB = 777;
    // Returns as soon as A's dollars are in the local saves, so the loaded game has not yet
    // reached gameplay.
    const auto loadWithoutStarting = [&] {
        Load();
        RunUntil("it is loaded", [&] { return BalanceIn(LocalSaves()) == DollarsOfA; });
    };
    const auto startAndHearOfIt = [&] {
        Start();
        WaitFor<WarningSingleTextPopup>(5);
        LookAt("back");
        EXPECT_EQ(BalanceIn(LocalSaves()), DollarsOfB);
        Tap("OkButton");
        WaitFor<SaveConflictPopup>(1);
    };
    // A balance of its own makes B's game recognisable when it returns.
    EditPreferences([](Preferences& preferences) {
        preferences.SetString("InventorySave_v2", ToJson(InventorySaveData{.Items = {{"Dollar", {DollarsOfB}}}}));
    });

    // Throws while the game's container is built, so the loading succeeds and only the start after
    // it fails.
    extras.game = [](ContainerBuilder&) { throw std::runtime_error("It can't stand this game"); };
    StartUntilConflict();
    loadWithoutStarting();
    RunUntil("the start fails", [] { return FatalError::Current().Message().has_value(); });
    EXPECT_THAT(*FatalError::Current().Message(), HasSubstr("your earlier one"));
    EXPECT_GT(log.Take("can't stand this game"), 0);
    log.Take("Falling back to the built-in sections");

    extras.game = [](ContainerBuilder&) {};
    startAndHearOfIt();
    // Now the start would work, but the process ends before it is through.
    loadWithoutStarting();
    Kill();

    startAndHearOfIt();
    // One message for each of the two returns.
    EXPECT_EQ(log.Take("had replaced is back"), 2);
    Load();
    RunUntilGameplay();
    // Once the loaded game has started, the old one must not come back at a later start.
    Restart();
    EXPECT_EQ(Balance(), DollarsOfA);
}

// The refusal leads back to the question, so that keeping the local game stays possible.
TEST_F(SaveConflictPlayTest, AGameOfANewerVersionCanOnlyBeGivenUp)
{
    MakeTheCloudTooNew();

    StartUntilConflict();
    Load();
    WaitFor<WarningSingleTextPopup>(2);
    LookAt("too-new");
    EXPECT_THAT(TextOf("Panel/Description"),
                HasSubstr(fmt::format("version 99.0.1. This is {}.", Application::Version())));
    Tap("OkButton");

    Keep();
    RunUntilGameplay();
    EXPECT_NE(Balance(), DollarsOfA);
    // Keeping empties the cloud. The tutorial has not come far enough for an upload, so nothing
    // takes the place of A's game yet.
    EXPECT_THAT(CloudSaves(), IsEmpty());
}

TEST_F(SaveConflictPlayTest, AGameThatANewerVersionUploadsWhileThePlayerThinksIsNotLoaded)
{
    StartUntilConflict();
    const Saves before = LocalSaves();
    // The question is already on the screen, so what was read for it is out of date. Loading has
    // to look at the version again.
    MakeTheCloudTooNew();

    Load();
    WaitFor<NoInternetPopup>(2);
    EXPECT_EQ(LocalSaves(), before);
}

// Keeping has two steps, deleting the other game and then uploading this one. As long as the first
// fails, the second must not run, or the cloud would hold a mixture of both games.
TEST_F(SaveConflictPlayTest, AfterKeepNothingIsUploadedOntoTheOtherGame)
{
    // B has no such save, so an upload alone would leave it behind. It shows later whether the
    // deletion came first.
    SetInCloud("LinkClicks", "{}");
    const Saves ofA = CloudSaves();
    server.Fail(Route::DeleteObjects);
    StartUntilConflict();
    Keep();
    RunUntilGameplay();
    SetBalance(42);
    AllowUploads();
    // Time is played here instead of waiting for an upload, since none may come.
    RunRounds(2);
    EXPECT_EQ(CloudSaves(), ofA);

    server.Mend();
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);
    EXPECT_FALSE(CloudSaves().contains("LinkClicks"));

    // The deletion is owed only once; later uploads must not empty the cloud again.
    const int deletions = server.Count(Route::DeleteObjects);
    RunUploads();
    EXPECT_EQ(server.Count(Route::DeleteObjects), deletions);
}

TEST_F(SaveConflictPlayTest, AKeptGameIsSeenByTheOtherDeviceFromItsFirstUploadOn)
{
    StartUntilConflict();
    Keep();
    RunUntilGameplay();
    AllowUploads();
    RunUploads();

    // The devices take turns, and each has to notice what the other uploaded last. Both have saved
    // the needed tutorial step by now, so uploads need no further permission.
    for (const Device device : {Device::A, Device::B}) {
        ChangeTo(device);
        StartUntilConflict();
        Keep();
        RunUploads();
    }
    ChangeTo(Device::A);
    StartUntilConflict();
}

TEST_F(SaveConflictPlayTest, ARunThatCouldNotLookLeavesALaterGameForTheNextStart)
{
    const Saves ofA = CloudSaves();
    // Without signing in or reading, the game can't know that A's is there. It has to hold back
    // its uploads for the whole run, even after the server answers again.
    for (const Route broken : {Route::SignIn, Route::ReadObjects}) {
        server.Fail(broken);
        StartAndLoad();
        AllowUploads();
        RunRounds(1);
        server.Mend();
        RunRounds(2);
        EXPECT_EQ(CloudSaves(), ofA);
    }
    StartUntilConflict();

    // For A the cloud holds nothing later.
    ChangeTo(Device::A);
    // Here the same kind of start must not block uploads for good, so they resume within the run.
    server.GoDown();
    StartAndLoad();
    SetBalance(42);
    server.Mend();
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);
}

TEST_F(SaveConflictPlayTest, WhatAnotherDeviceUploadsDuringARunIsNotOverwritten)
{
    ChangeTo(Device::A);
    StartAndLoad();
    RunUploads(2);

    // The other device has loaded A's game. Its clock is behind, so its stamp is only just later than the one it found.
    SessionMetaSave session = CloudSession();
    // The smallest step later than the stamp that was found must be enough to stop this device.
    session.CloudSaveRequest.utc += std::chrono::microseconds(1);
    SetInCloud("SessionData", ToJson(session));
    SetInCloud("LinkClicks", "{}");
    const Saves ofB = CloudSaves();
    SetBalance(42);
    RunRounds(2);
    EXPECT_EQ(CloudSaves(), ofB);

    StartUntilConflict();
    Keep();
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);

    // Deleted on another device: what has not changed here must go up again too.
    server.SetObjects(UserId(), cloudFeatures.Collection, {});
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);
}

TEST_F(SaveConflictPlayTest, AClockThatWasAheadNeitherStopsUploadsNorHidesALaterGame)
{
    // That is 10 × 365 days and two leap days.
    constexpr std::chrono::days TenYears{3652};
    StayAway(TenYears);
    ChangeTo(Device::A);
    StartAndLoad();
    RunUploads(2);
    Quit();
    StayAway(-TenYears);

    // This start uploads once. The copy has the stamp of the wrong clock then, and is no other game all the same.
    StartAndLoad();
    Restart();
    // The cloud's stamp may lie ten years ahead of the clock, and the upload has to go through
    // nevertheless.
    SetBalance(42);
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);

    ChangeTo(Device::B);
    StartUntilConflict();
    Load();
    RunUntilGameplay();
    // B's upload follows a copy stamped in the far future. A still has to see it as later than its
    // own.
    SetBalance(43);
    RunUploads();

    ChangeTo(Device::A);
    StartUntilConflict();
    EXPECT_EQ(TextOf("ServerSaveOption/Dollars/Amount"), "43");
}

TEST_F(SaveConflictPlayTest, LooksAtTheLoadedGameAreNoNewsForTheOtherDeviceButAPurchaseIs)
{
    // No regular round falls into this test, so what reaches the cloud comes from a start, a pause
    // or a purchase.
    cloudFeatures.SaveEachSeconds = 1000;
    Configure();
    const auto load = [this] {
        ChangeTo(Device::B);
        StartUntilConflict();
        Load();
        RunUntilGameplay();
        RunSeconds(1);
    };
    const auto minimizeAndRestore = [this] {
        // Pausing and resuming must not send a game in which nothing was played.
        FrameLoop::Current().SetPaused(true);
        FrameLoop::Current().SetPaused(false);
        RunSeconds(1);
    };
    const Saves ofA = CloudSaves();
    load();
    minimizeAndRestore();
    EXPECT_EQ(CloudSaves(), ofA);
    Restart();
    RunSeconds(1);
    EXPECT_EQ(CloudSaves(), ofA);
    minimizeAndRestore();
    EXPECT_EQ(CloudSaves(), ofA);
    ChangeTo(Device::A);
    StartAndLoad(); // without a question

    // B is asked once more, and this time a purchase follows, which does count as news for A.
    load();
    BuyGemsAndExpectTheirUpload();
    ChangeTo(Device::A);
    StartUntilConflict();
}

TEST_F(SaveConflictPlayTest, TwoGamesThatFollowOneCopyCanBeToldApartWhereverTheClocksStand)
{
    // The clock is now an hour behind the stamp of A's copy, so its plain time would look older
    // than the copy both devices go on from.
    StayAway(-std::chrono::hours(1));
    server.Fail(Route::WriteObjects);
    StartUntilConflict();
    Load();
    RunUntilGameplay();
    // The upload fails, but RunUploads() counts that too, so B has tried to go on from the copy by
    // itself.
    RunUploads();
    server.Mend();

    ChangeTo(Device::A);
    StartAndLoad();
    SetBalance(42);
    RunUploads();

    ChangeTo(Device::B);
    StartUntilConflict();
}

TEST_F(SaveConflictPlayTest, AStampThatCannotBeReadIsNoConflict)
{
    // The record is valid JSON, but its stamp is no time. The start has to pass without a question
    // and log this once.
    SetInCloud("SessionData", R"({"CloudSaveRequest": "yesterday"})");
    StartAndLoad();
    EXPECT_EQ(log.Take("a record can't be read"), 1);
}

TEST_F(SaveConflictPlayTest, AHarnessIsNotAsked)
{
    PlayTestEnvironment::IsRunning = true;
    // The flag is static, so it has to be reset even if an assertion leaves the test early, or
    // later tests would run as a harness.
    const ScopeExit restore([] { PlayTestEnvironment::IsRunning = false; });
    StartAndLoad();
    // Without asking, the harness keeps its own game, and A's is gone from the cloud.
    EXPECT_THAT(CloudSaves(), IsEmpty());
}

} // namespace
} // namespace Game
