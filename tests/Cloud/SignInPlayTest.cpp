/*
 * Signs in to a test server at the start or by a button, and checks what the player, the server,
 * the logs and the analytics get to see. The account hangs on an id, which comes from the config
 * or, if that is cleared, from a file outside the game's data. Failures are staged by a server
 * that is down, silent or under another host's name, or by an executor that throws. Tests with a
 * silent server step through single real frames, since simulated ones would wait for its answer.
 */
#include "Cloud/CloudSaveFixture.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Files.h"
#include "Engine/Input/Input.h"
#include "Engine/Storage/DeviceId.h"
#include "Game/ResourceMap/System_UI/SignInPopup.h"
#include "Game/ResourceMap/System_UI/WarningInstructionSetPopup.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/SignInPopup.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Local/LocalRemoteConfig.h"

namespace Game {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
namespace fs = std::filesystem;

class SignInPlayTest : public CloudSaveFixture {
protected:
    static std::string SignInIdInFile()
    {
        // XDG_CONFIG_HOME must be set, as a null pointer can't become a path. Only the owner may
        // read or write the file.
        const fs::path file = fs::path(std::getenv("XDG_CONFIG_HOME")) / "warden/sign-in-id";
        EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
        return ReadFile(file);
    }

    // Ends with the failure popup closed, so the caller can tap the same button again.
    void TapSignInInVain()
    {
        Tap("SignInButton");
        WaitFor<NoInternetPopup>(2);
        RunSeconds(0.5);
        TakePicture("failed");
        Tap("RetryButton");
        RunSeconds(0.5);
    }
};

TEST_F(SignInPlayTest, TheGameSignsInByItselfAndNamesItsDevice)
{
    StartAndLoad();

    EXPECT_THAT(Events("nakama_token"), ElementsAre(UserId()));
    EXPECT_EQ(server.FindAccount("device", PlayerId).value().DisplayName, DeviceName() + " " + PlayerId);
    EXPECT_EQ(server.FindAccount("device", PlayerId).value().LangTag, "en");

    // Without an id from the config the game falls back to the one in the file, and the display
    // name no longer contains the id.
    cloudFeatures.CustomDeviceID.clear();
    Configure();
    Restart();
    EXPECT_EQ(server.FindAccount("device", SignInIdInFile()).value().DisplayName, DeviceName());
}

TEST_F(SignInPlayTest, HisAccountIsNobodyElsesAndOutlastsHisSaves)
{
    cloudFeatures.CustomDeviceID.clear();
    Configure();
    const std::string neighbour = server.UserIdOf("device", DeviceId()); // any user of the machine can work that out
    StartAndLoad();
    const std::string user = server.UserIdOf("device", SignInIdInFile());
    EXPECT_NE(user, neighbour);

    Quit();
    // This removes all saves, the event log and the config. The id survives because it lies
    // elsewhere, and the log then holds the events of the next run alone.
    for (const auto& entry : fs::directory_iterator(Data()))
        fs::remove_all(entry);
    Configure();
    StartAndLoad();
    EXPECT_THAT(Events("nakama_token"), ElementsAre(user));
}

TEST_F(SignInPlayTest, WithoutAServerTheGameSaysNothingOfOne)
{
    // The second address is the server's own without its scheme. `std::size` counts the closing
    // zero too, so 9 - 1 = 8 characters are cut.
    for (const std::string& address : {std::string(), server.Url().substr(std::size("https://") - 1)}) {
        SCOPED_TRACE(address);
        cloudFeatures.ProdUri = address;
        Configure();
        StartAndLoad();
        AllowUploads();
        Tap("SettingsButton");
        RunSeconds(0.5);

        // An empty address means that no server is wanted and is not reported; a malformed one is,
        // once.
        EXPECT_EQ(log.Take("ProdUri is no address"), address.empty() ? 0 : 1);
        EXPECT_TRUE(FindObjectOrNull("VersionText") && !FindObjectOrNull("SignInButton"));
        EXPECT_EQ(server.Wire().ConnectionsAccepted(), 0);
        EXPECT_THAT(Events("nakama_token"), IsEmpty());
    }
}

TEST_F(SignInPlayTest, AfterAnOfflineStartTheButtonCanBeTriedUntilItWorks)
{
    server.GoDown();
    StartAndLoad();
    // `Each` also holds for an empty list, so this only rules out other answers.
    EXPECT_THAT(Events("nakama_token"), Each("auth failed"));
    Tap("SettingsButton");
    TapSignInInVain();
    EXPECT_EQ(TextOf("SignInButton/Label"), "Save to the cloud");
    TakePicture("offline");

    server.Mend();
    {
        // The server works again, so this failure comes from the client alone. At the end of the
        // block the former executor returns, which the next tap needs.
        const auto broken = BreakTheClient();
        TapSignInInVain();
        EXPECT_EQ(log.Take("Signing in failed"), 1);
    }
    Tap("SignInButton");
    RunSeconds(0.5);
    EXPECT_EQ(TextOf("SignInButton/Label"), "Cloud: signed in");
    EXPECT_FALSE(FindObjectOrNull("SignInButton")->GetComponent<Button>().IsInteractable());
    TakePicture("signed-in");

    // The account's update has been waiting since the start.
    EXPECT_EQ(server.Count(Route::UpdateAccount), 0);
    // The update is due after five minutes of game time. The longest frames reach 301 seconds in
    // the fewest steps.
    while (Clock::GameTime() < 5 * 60 + 1)
        FrameLoop::Current().SimulateFrame(FrameLoop::LongestFrame);
    EXPECT_EQ(server.Count(Route::UpdateAccount), 1);
}

TEST_F(SignInPlayTest, ThePopupClosesWhenThePlayerHasSignedIn)
{
    server.GoDown();
    StartAndLoad();
    UIService& ui = Resolve<UIService>();
    // Both popups are asked for at once. The instruction has to be closed before the sign-in can
    // be used.
    ui.Show<WarningInstructionSetPopup>(
        ui, {UIScreenType::WarningInstructionSetPopup, ResourceMap::System_UI::WarningInstructionSetPopup},
        [](WarningInstructionSetPopup& popup) {
            popup.BuildView("cloud_saves_instruction_title", "cloud_saves_instruction_subtitle",
                            "cloud_saves_instruction_descr", false);
        });
    ui.Show<SignInPopup>(ui, {UIScreenType::SignInPopup, ResourceMap::System_UI::SignInPopup}, &SignInPopup::BuildView);
    RunSeconds(0.5);
    TakePicture("instruction");
    Tap("OkButton");

    TapSignInInVain();
    TakePicture("popup");
    // A failed try must leave the popup open for the next one.
    EXPECT_TRUE(ui.HasOpenedScreen(UIScreenType::SignInPopup));
    server.Mend();
    Tap("SignInButton");
    RunUntil(
        "the popup has closed", [&] { return !ui.IsShowingScreens(); }, 1);
}

TEST_F(SignInPlayTest, ASilentServerHoldsTheStartForTenSeconds)
{
    // Requests get no answer at all here, unlike with a server that is down, so just the game's
    // own time limit can end the wait.
    server.Fail(Route::SignIn, ScriptedAnswer::Silence());
    Start();
    RunUntil("the game is about to sign in", [&] { return Resolve<AuthService>().IsAuthorizedWithDeviceId(); });

    // A simulated frame would wait for the answer.
    const double asked = Clock::RealTime();
    // Gives up after 15 seconds, so a missing message fails the test instead of hanging it.
    while (log.Take("Auth timed out after 10s") == 0 && Clock::RealTime() < asked + 15)
        FrameLoop::Current().RunFrame(0.1);
    // The log is looked at once per frame of 0.1 seconds, so the message may be seen that much
    // late.
    EXPECT_NEAR(Clock::RealTime() - asked, 10, 0.15);
    // After the time limit the game has to reach gameplay without an account.
    WaitForNetwork([&] {
        FrameLoop::Current().RunFrame(FrameSeconds);
        return IsInGameplay();
    });
    EXPECT_FALSE(Resolve<AuthService>().IsAuthorizedWithSocial());
}

TEST_F(SignInPlayTest, WhileTheServerIsSilentTheButtonShowsThatItIsAtWork)
{
    server.GoDown();
    StartAndLoad();
    Tap("SettingsButton");
    RunSeconds(0.5);
    server.Mend();
    server.Fail(Route::SignIn, ScriptedAnswer::Silence());

    // The touch is made by hand, so that exactly one frame runs between the release and the
    // checks.
    Press(FindObjectOrNull("SignInButton")->GetComponent<RectTransform>().ScreenRect().Center());
    Input::Current().Push(Touch{TouchPhase::Up, Input::Current().TouchPosition()});
    FrameLoop::Current().RunFrame(FrameSeconds); // a simulated one would wait for the answer
    EXPECT_TRUE(FindObjectOrNull("SignInButton/LoadingIndicator"));
    EXPECT_FALSE(FindObjectOrNull("SignInButton/Label"));
    TakePicture("at-work");
}

TEST_F(SignInPlayTest, AServerThatCannotBeTrustedIsToldNothing)
{
    // Its certificate is for another host. The game may connect, which is how it finds out, but
    // has to leave before it sends a request.
    TestServer impostor(TestServer::Security::OtherHost);
    cloudFeatures.ProdUri = impostor.Url();
    Configure();
    StartAndLoad();

    EXPECT_GT(impostor.Wire().ConnectionsAccepted(), 0);
    EXPECT_THAT(impostor.Wire().Requests(), IsEmpty());
    EXPECT_THAT(Events("nakama_token"), Contains("auth failed"));
}

// Debug mode makes the log as talkative as it gets. Everything written is then joined into one
// text and searched for each secret.
TEST_F(SignInPlayTest, NoSecretReachesALogOrTheAnalyticsEvenOfADebugUser)
{
    const fs::path config = Data() / Lumeno::LocalRemoteConfig::OverrideFile;
    // Puts a member in front by dropping the opening brace: `{"a":1}` becomes `{"runtime":
    // {"debug": 1}, "a":1}`. The file must hold an object that is not empty, or the comma would
    // break it.
    WriteFile(config, R"({"runtime": {"debug": 1}, )" + ReadFile(config).substr(1));
    StartAndLoad();
    const Nakama::SessionPtr session = Resolve<AuthService>().CachedSession();
    // The server key is also listed as Base64 with a colon behind it, the form it takes as a user
    // name in an HTTP Basic header.
    const std::vector<std::string> secrets = {session->AuthToken(),
                                              session->RefreshToken(),
                                              TestServer::ServerKey,
                                              Base64::Encode(std::string(TestServer::ServerKey) + ":"),
                                              PlayerId,
                                              DeviceId()};
    AllowUploads();
    RunUploads();
    // It repeats what came with the request.
    server.Fail(
        Route::WriteObjects,
        {.status = 500, .body = fmt::format("No: {} {} {}", session->AuthToken(), TestServer::ServerKey, DeviceId())});
    RunUploads();
    // All three secrets of the answer are masked before the event is written.
    EXPECT_THAT(Events("cloud_save"), ElementsAre("success", "failed: No: *** *** ***"));
    Quit();

    std::string written = ReadFile(Data() / "Lumeno/analytics.jsonl");
    for (const LogMessage& message : log.Messages())
        written += message.text + "\n";
    // Shows that requests really were logged; otherwise the search below would find nothing for
    // the wrong reason.
    EXPECT_THAT(written, HasSubstr("SENDING MESSAGE: PUT"));
    for (const std::string& secret : secrets)
        EXPECT_EQ(written.find(secret), written.npos) << secret;
    log.Take("No: *** *** ***");

    // The same for the secret id.
    server.Mend();
    cloudFeatures.CustomDeviceID.clear();
    Configure();
    // Configure() has written the config anew, so debug mode has to be put in again.
    WriteFile(config, R"({"runtime": {"debug": 1}, )" + ReadFile(config).substr(1));
    StartAndLoad();
    const std::string secretId = SignInIdInFile();
    EXPECT_TRUE(server.FindAccount("device", secretId));
    for (const LogMessage& message : log.Messages())
        EXPECT_EQ(message.text.find(secretId), std::string::npos) << message.text;

    // Either file may be missing, but one that exists must be closed to other users.
    for (const char* name : {"Lumeno/delivered-config.json", "device-id"})
        if (fs::exists(Data() / name)) {
            EXPECT_EQ(fs::status(Data() / name).permissions(), fs::perms::owner_read | fs::perms::owner_write) << name;
        }
}

} // namespace
} // namespace Game
