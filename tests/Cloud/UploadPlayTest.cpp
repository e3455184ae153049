/*
 * Checks when a running game uploads its saves, which records travel, and that faults of the
 * server or the client cost neither data nor later uploads. The tests mostly start a game, lift
 * the tutorial's bar with AllowUploads, change something and let uploads run. They then judge by
 * the number of write requests, the keys in the last body, the reported events or the balance that
 * the cloud holds.
 */
#include "Cloud/CloudSaveFixture.h"
#include "Engine/Records/Json.h"
#include "Game/Services/Cloud/CloudSaveService.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

using testing::AllOf;
using testing::Contains;
using testing::Each;
using testing::IsSupersetOf;
using testing::Not;
using testing::SizeIs;
using testing::StartsWith;

class UploadPlayTest : public CloudSaveFixture {
protected:
    // Reads the last request of whatever route, so it must be called while an upload is the latest
    // one, with at least one request made.
    std::vector<std::string> KeysOfLastUpload()
    {
        const JsonValue body = FromJson<JsonValue>(server.Wire().Requests().back().body, "The upload");
        std::vector<std::string> keys;
        for (const JsonValue& object : body["objects"].AsArray())
            keys.push_back(object["key"].AsText());
        return keys;
    }

    /// Whether an upload follows within a few frames.
    bool UploadsAfter(const std::function<void()>& event)
    {
        // Counted before the event, so an upload that the event itself sets off is included.
        const int before = server.Count(Route::WriteObjects);
        event();
        RunFrames(5);
        return server.Count(Route::WriteObjects) > before;
    }
};

TEST_F(UploadPlayTest, ImportantEventsDoNotWaitForThePeriod)
{
    // With so long a period, the few frames after an event cannot reach a periodic upload, and
    // what is counted comes from the event.
    cloudFeatures.SaveEachSeconds = 1000;
    Configure();
    StartAndLoad();
    FrameLoop& loop = FrameLoop::Current();
    const auto comeBack = [&] {
        loop.SetPaused(true);
        loop.SetPaused(false);
    };

    EXPECT_FALSE(UploadsAfter(comeBack)) << "The tutorial has not come far enough";
    // The debug signal uploads even though the tutorial has just held back the return from a
    // pause.
    EXPECT_TRUE(UploadsAfter([&] { Resolve<CloudSaveService>().SetForceDebugSaveSignal(); }));
    EXPECT_TRUE(UploadsAfter([&] { AllowUploads(); }));
    // Completing some other segment is not an important event, unlike the one that allows uploads.
    EXPECT_FALSE(UploadsAfter([&] { Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "other"); }));
    EXPECT_FALSE(UploadsAfter([&] { loop.SetPaused(true); }));
    EXPECT_TRUE(UploadsAfter([&] { loop.SetPaused(false); }));

    BuyGemsAndExpectTheirUpload();

    Resolve<CloudSaveService>().StopWorking();
    EXPECT_FALSE(UploadsAfter(comeBack));
}

TEST_F(UploadPlayTest, AGameThatWasNeverInTheCloudGoesThereAtItsStart)
{
    cloudFeatures.SaveEachSeconds = 1000;
    Configure();
    // The server is away for the whole first session, so its progress exists on the device alone.
    server.GoDown();
    StartAndLoad();
    AllowUploads();
    RunSeconds(1);
    Quit();

    server.Mend();
    EXPECT_TRUE(UploadsAfter([&] { StartAndLoad(); }));
}

TEST_F(UploadPlayTest, OnlyWhatHasChangedTravelsAndWhatFailedComesAgain)
{
    StartAndLoad();
    AllowUploads();
    RunUploads();
    EXPECT_THAT(KeysOfLastUpload(), IsSupersetOf({"InventorySave_v2", "SessionData", "TutorialsState_v3"}));
    const OffsetTime firstStamp = Resolve<SessionMetaService>().CloudSaveRequest();

    RunUploads();
    // The unchanged inventory stays behind, while the session's record goes along with this upload
    // too.
    EXPECT_THAT(KeysOfLastUpload(), AllOf(Contains("SessionData"), Not(Contains("InventorySave_v2"))));
    // The second upload brings the stamp that the game held once the first was done.
    EXPECT_EQ(FromJson<SessionMetaSave>(CloudSaves().at("SessionData"), "").CloudSaveRequest, firstStamp);

    SetBalance(777);
    server.Fail(Route::WriteObjects);
    RunUploads();
    EXPECT_EQ(Events("cloud_save").back(), "failed: The route is out of order");
    server.Mend();
    // A second change is made after the failure, so the next upload must carry both the key that
    // failed and the new one.
    Resolve<SettingsService>().Switch(SettingsType::Music);
    RunUploads();
    EXPECT_THAT(KeysOfLastUpload(), IsSupersetOf({"InventorySave_v2", "SettingsStateSave"}));
    EXPECT_EQ(BalanceIn(CloudSaves()), 777);

    // Quitting does not upload: the 5 stays on the device and the cloud keeps 777.
    SetBalance(5);
    Quit();
    EXPECT_EQ(BalanceIn(CloudSaves()), 777);
}

TEST_F(UploadPlayTest, AnErrorInARoundCostsNeitherTheLoopNorAKey)
{
    StartAndLoad();
    AllowUploads();
    RunUploads();

    SetBalance(777);
    {
        const auto broken = BreakTheClient();
        RunRounds(1);
        EXPECT_EQ(log.Take("Saving to the cloud failed"), 1);
    }
    // The balance has not changed since the error, so 777 arrives only if its key was still
    // waiting to be sent.
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 777);
}

TEST_F(UploadPlayTest, UploadsGoOnWhenTheTokenHasDied)
{
    StartAndLoad();
    AllowUploads();
    RunUploads();

    // One frame of 7,200 seconds outlives the token, so the next upload has to sign in a second
    // time.
    FrameLoop::Current().RunFrame(2 * 60 * 60);
    RunUploads();
    EXPECT_EQ(Events("cloud_save").back(), "success");
    EXPECT_EQ(server.Count(Route::SignIn), 2);

    // Here the game still believes in its token and learns of the loss from the server. It signs
    // in a third time, and the upload is still reported as a single success.
    server.ForgetTokens();
    RunUploads();
    EXPECT_THAT(Events("cloud_save"), AllOf(SizeIs(3), Each("success")));
    EXPECT_EQ(server.Count(Route::SignIn), 3);
}

TEST_F(UploadPlayTest, TheGameGoesOnAndCanBeLeftWhileAnUploadGetsNoAnswer)
{
    StartAndLoad();
    server.Fail(Route::WriteObjects, ScriptedAnswer::Silence());
    AllowUploads();

    // A simulated frame would wait for the answer.
    WaitForNetwork([&] {
        FrameLoop::Current().RunFrame(FrameSeconds);
        return server.Count(Route::WriteObjects) > 0;
    });
    // Changed after the silent upload has left, so the 42 can only reach the cloud by way of the
    // device's own saves and the next start.
    SetBalance(42);
    // Three whole periods pass in frames of one second, and no second request may go out while the
    // first is open.
    for (int second = 0; second < 3 * cloudFeatures.SaveEachSeconds; ++second)
        FrameLoop::Current().RunFrame(1);
    EXPECT_EQ(server.Count(Route::WriteObjects), 1) << "A later upload could be overtaken by this one";
    Quit();

    server.Mend();
    StartAndLoad();
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), 42);
}

TEST_F(UploadPlayTest, NoMisdeedOfTheServerEndsTheGameOrItsUploads)
{
    StartAndLoad();
    AllowUploads();
    // The shifted one is a size_t, because a shift by 40 exceeds a 32-bit int.
    const ScriptedAnswer misdeeds[] = {
        {.body = "<html>\xff\xfe"},
        {.status = 502, .body = "<html>\xff\xfe"},
        ScriptedAnswer::Raw("no HTTP at all"),
        ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\n\r\n", size_t{1} << 40),
    };
    for (const ScriptedAnswer& misdeed : misdeeds) {
        server.Fail(Route::WriteObjects, misdeed);
        RunUploads();
    }
    // Each misdeed must end in exactly one reported failure, which makes four events.
    EXPECT_THAT(Events("cloud_save"), AllOf(SizeIs(std::size(misdeeds)), Each(StartsWith("failed: "))));

    server.Mend();
    server.ForgetTokens();
    // The sign-in succeeds but yields a token of no use. Rounds are run here instead of uploads,
    // as none may come about until the server is mended.
    server.Fail(Route::SignIn, {.body = R"({"token": "rubbish"})"});
    RunRounds(2);
    server.Mend();
    RunUploads();
    EXPECT_EQ(BalanceIn(CloudSaves()), Balance());
}

} // namespace
} // namespace Game
