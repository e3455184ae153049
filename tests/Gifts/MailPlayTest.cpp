/*
 * Plays the mailbox against a test server that can refuse, stay silent or lose its answers. A test
 * sends letters, starts the game, and then claims either through the popups or directly through
 * the service, which leaves out the screens. A gift has to be granted exactly once, whatever
 * happens between the server's claim and the client's knowledge of it, so most checks compare the
 * gems with the balance taken after the start. RunSeconds waits for the network's work, so the
 * tests about missing answers run the frames themselves.
 */
#include "Cloud/CloudSaveFixture.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Core/MainThread.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Mail/LetterContainer.h"
#include "Game/Economy/Mail/MailItem.h"
#include "Game/Economy/Mail/MailLetterPopup.h"
#include "Game/Economy/Mail/MailPopup.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/TimerService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/EmptyExpedition.h"

namespace Game {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

constexpr const char* FiftyGems = R"([{"id": "Gem", "value": 50}])";

struct MailPlayTest : CloudFixture {
    void Send(TestServer::Letter letter)
    {
        // Each letter is an hour younger than the one before: the first is from 01:00, the second
        // from 02:00. The list sorts by this, so the order of sending decides the order on the
        // screen.
        letter.CreatedAt = std::chrono::sys_days(2030y / 3 / 1) + 1h * ++sent;
        // A letter without a title shows its id, which lets the tests recognise it in Titles().
        if (letter.Title.empty())
            letter.Title = letter.Id;
        server.SendLetter(UserId(), letter);
    }

    void StartWithGift()
    {
        // The letter is sent before the start, so that it comes with the first list. The gems are
        // counted after loading, when the saved balance is there.
        Send({.Id = "gift", .Attachment = FiftyGems});
        StartAndLoad();
        gemsAtStart = Balance("Gem");
    }

    void OpenList()
    {
        Tap("MailButtonHud");
        RunSeconds(0.8);
    }

    // The place is the one on the screen, with 0 at the top. It changes when a letter is read.
    void OpenLetter(size_t place)
    {
        Tap(*Cells().at(place)->Children().front());
        RunSeconds(0.5);
    }

    // One button with two meanings: on an unclaimed gift it claims and the letter stays open, and
    // on any other letter it marks it as read and closes it. A gift therefore needs two presses.
    void PressOk()
    {
        Tap("OkButton");
        RunSeconds(0.5);
    }

    void RestoreNetwork()
    {
        RunSeconds(5); // the SDK is asked the time then, and minds being asked too often
        network.reachable = true;
    }

    // The list has to be open, as the cells are looked up in its popup.
    std::vector<SceneObject*> Cells() const { return FindObjectOrNull("MailPopup/Panel/Scroll/Content")->Children(); }

    std::vector<std::string> Titles() const
    {
        std::vector<std::string> titles;
        for (const SceneObject* cell : Cells())
            titles.push_back(cell->GetComponentInChildren<Text>().GetText());
        return titles;
    }

    // Reads the analytics log from disk and gives the kind in each report, in the order in which
    // they were written.
    std::vector<std::string> Reports(std::string_view event) const
    {
        std::vector<std::string> kinds;
        for (const auto& report : Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read(event))
            kinds.push_back(report.extra1);
        return kinds;
    }

    // Claims whatever is first in the service's list, without a popup. That is the youngest unread
    // letter, so after one gift has been claimed the next call takes the next one.
    Task<> Claim() { return Mail().TryMarkLetterClaimedAndGrantRewardsAsync(Mail().Letters().at(0)); }
    MailService& Mail() const { return Resolve<MailService>(); }
    bool IsOpen(UIScreenType screen) const { return Resolve<UIService>().HasOpenedScreen(screen); }
    std::string OkLabel() const { return FindObjectOrNull("OkButton/Label")->GetComponent<Text>().GetText(); }
    int GemsGained() const { return Balance("Gem") - gemsAtStart; }

    int sent = 0;
    int gemsAtStart = 0;
};

TEST_F(MailPlayTest, LettersAreListedReadAndClaimed)
{
    Send({.Id = "Thank you", .Attachment = R"([{"id": "ResPlank", "value": 5}])", .Read = true, .Claimed = true});
    Send({.Id = "New rooms are open", .Description = "The gym is ready, warden. Nobody has found the ball yet."});
    Send({.Id = "Welcome", .ExpiredAt = std::chrono::sys_days(2030y / 3 / 2), .Read = true});
    Send({.Id = "Sorry for the trouble",
          .Description = "The lights were out last night. This should make up for it.",
          .Attachment = R"([{"id": "Gem", "value": 30}, {"id": "ResLog", "value": 7.9}, {"id": "Unheard", "value": 1},
                            {"id": "Dollar", "value": -5}, {"id": "Gem", "value": 20}])"});
    StartAndLoad();
    gemsAtStart = Balance("Gem");
    const int money = Balance("Dollar");
    EXPECT_TRUE(FindObjectOrNull("MailButtonHud/Badge"));
    TakePicture("button");

    OpenList();
    TakePicture("list");
    // Unread letters come first, and within both groups the youngest is on top. "Welcome" is
    // younger than "New rooms are open", but it has been read and so stands below it.
    EXPECT_THAT(Titles(), ElementsAre("Sorry for the trouble", "New rooms are open", "Welcome", "Thank you"));
    EXPECT_FALSE(FindObjectOrNull("BottomGradient"));
    EXPECT_TRUE(Resolve<TimerService>().IsTimerExists("Mail_Thank you"));
    EXPECT_FALSE(Resolve<TimerService>().IsTimerExists("Mail_Welcome"));

    OpenLetter(0);
    TakePicture("gift");
    // Five entries make two rewards. The gems are added up to 30 + 20 = 50, the 7.9 logs are cut
    // to 7, and the unknown id and the negative amount are dropped, which is why the money stays
    // as it was.
    EXPECT_EQ(FindObjectOrNull("RewardsRow")->Children().size(), 2u);
    PressOk();
    TakePicture("claimed");
    EXPECT_EQ(GemsGained(), 50);
    EXPECT_EQ(Balance("ResLog"), 7);
    EXPECT_EQ(Balance("Dollar"), money);
    EXPECT_EQ(OkLabel(), "OK");
    PressOk();
    // The gift has been read by now and sinks below the letter that is still unread, but stays
    // above the older ones.
    EXPECT_THAT(Titles(), ElementsAre("New rooms are open", "Sorry for the trouble", "Welcome", "Thank you"));

    OpenLetter(0);
    TakePicture("text");
    PressOk();
    EXPECT_FALSE(IsOpen(UIScreenType::MailLetterPopup));
    Tap("CloseButton");
    RunSeconds(0.5);
    EXPECT_FALSE(FindObjectOrNull("MailButtonHud/Badge"));
    EXPECT_THAT(Reports("mail_available"), ElementsAre("reward", "info"));
    EXPECT_THAT(Reports("mail_open"), ElementsAre("reward", "info"));

    Restart();
    EXPECT_FALSE(Mail().HasAtLeastOneUnreadLetter());
    // The letter is claimed already, so another claim after a restart must give nothing.
    Claim().Forget();
    RunSeconds(0.5);
    EXPECT_EQ(GemsGained(), 50);
}

TEST_F(MailPlayTest, AFailedRequestLeavesTheLetterAsItWasAndCanBeTriedAgain)
{
    Send({.Id = "news"});
    StartWithGift();
    OpenList();
    OpenLetter(0);
    const std::pair<const char*, std::function<void()>> mishaps[] = {
        {"refused", [&] { server.Fail(Route::ClaimLetters); }},
        {"the token is dead", [&] { server.ForgetTokens(); }},
        {"the sign-in fails", [&] { server.Fail(Route::SignIn); }},
        {"claimed, but the answer is lost", [&] { server.LoseAnswers(Route::ClaimLetters); }},
    };
    // After each mishap the popup must still offer the claim and no gem may have come. The last
    // one differs: the server has counted the claim, and only the client doesn't know it.
    for (const auto& [name, cause] : mishaps) {
        SCOPED_TRACE(name);
        cause();
        PressOk();
        EXPECT_EQ(GemsGained(), 0);
        EXPECT_EQ(OkLabel(), "Claim");
        server.Mend();
    }
    // A fetch now says that it is claimed.
    Mail().RequestLettersListAsync().Forget();
    RunSeconds(0.2);
    // The client now knows that the letter is claimed, but not that it ever granted it. It has to
    // give the 50 all the same, and only once in spite of the five presses.
    PressOk();
    EXPECT_EQ(GemsGained(), 50);
    PressOk();

    OpenLetter(0);
    // Reading needs the server's answer too: the letter stays open on a failure and closes at the
    // next press.
    server.Fail(Route::ReadLetters);
    PressOk();
    EXPECT_TRUE(IsOpen(UIScreenType::MailLetterPopup));
    server.Mend();
    PressOk();
    EXPECT_FALSE(IsOpen(UIScreenType::MailLetterPopup));
}

TEST_F(MailPlayTest, OkDoesNotWaitUntilTheListHasBeenFetchedAgain)
{
    Send({.Id = "news"});
    StartAndLoad();
    OpenList();
    OpenLetter(0);
    // The list will never be answered, so a popup that waited for it would stay open.
    server.Fail(Route::ListLetters, ScriptedAnswer::Silence());
    Tap("OkButton");
    // A simulated frame would wait for the list.
    WaitForNetwork([&] {
        // Runs single frames while real time passes for the network, until the popup has closed.
        FrameLoop::Current().RunFrame(FrameSeconds);
        return !IsOpen(UIScreenType::MailLetterPopup);
    });
    // A wait of zero fails only if some work is still pending. This proves that the popup closed
    // before the list came, and not after it.
    EXPECT_FALSE(BackgroundWork::WaitForAll(0ms)) << "The list is still to come";
}

TEST_F(MailPlayTest, AGiftIsGrantedOnceThoughItsPopupIsClosedAndItIsClaimedTwice)
{
    StartWithGift();
    OpenList();
    OpenLetter(0);
    Tap("OkButton");
    ASSERT_EQ(GemsGained(), 0) << "The answer is still to come";
    // The popup goes away with its claim still under way, and a second claim for the same letter
    // is sent at once. Both reach the server, but only one may grant and report.
    FindOrNull<MailLetterPopup>()->InstantClose();
    Claim().Forget();
    RunSeconds(1);

    EXPECT_EQ(server.Count(Route::ClaimLetters), 2);
    EXPECT_EQ(GemsGained(), 50);
    EXPECT_EQ(Reports("mail_reward_claim").size(), 1u);
}

TEST_F(MailPlayTest, AGiftWhoseClaimGotNoAnswerComesOnceAtTheNextStart)
{
    StartWithGift();
    const auto claimInVain = [&] {
        Claim().Forget();
        RunSeconds(0.5);
        EXPECT_EQ(GemsGained(), 0);
        server.Mend();
    };
    // The server never took this claim, so the next start must not treat the gift as owed.
    server.Fail(Route::ClaimLetters); // it has not counted this one
    claimInVain();
    Restart();
    RunSeconds(0.5);
    EXPECT_EQ(GemsGained(), 0);

    // This time the claim is counted and its answer lost. The next start learns that from the list
    // and grants the gift. The two starts after it see the same list and must stay at 50.
    server.LoseAnswers(Route::ClaimLetters);
    claimInVain();
    for (int start = 0; start < 3; ++start) {
        KillAndRestart();
        RunSeconds(0.5);
        EXPECT_EQ(GemsGained(), 50);
    }
}

TEST_F(MailPlayTest, AGiftIsInTheCloudAtOnce)
{
    const auto expectInTheCloud = [this](int gems) {
        RunSeconds(0.5);
        EXPECT_EQ(GemsGained(), gems);
        // Compares the cloud with the balance on the device, so the upload must have happened
        // without a restart or a change of level.
        EXPECT_EQ(CloudSaveFixture::BalanceIn(CloudSaves(), "Gem"), Balance("Gem"));
    };
    // Sent first and therefore older, so "gift" is claimed before it.
    Send({.Id = "later gift", .Attachment = FiftyGems});
    StartWithGift();
    // Saves go to the cloud only once this segment is completed, so the first check makes sure
    // that an upload has taken place before any gift.
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", cloudFeatures.SaveAfterTutorial);
    expectInTheCloud(0);
    Claim().Forget();
    expectInTheCloud(50);

    server.LoseAnswers(Route::ClaimLetters);
    Claim().Forget();
    // The second gift is claimed on the server, but the client doesn't know yet. Both balances
    // stay at 50, and the restart brings them to 100.
    expectInTheCloud(50);
    server.Mend();
    Restart(); // it comes while the first upload is under way
    expectInTheCloud(100);
}

TEST_F(MailPlayTest, AGiftThatIsConfirmedBetweenTwoModesComesWithTheNextLevelAndOutlastsAKill)
{
    // Gives the game an expedition to switch to, one without any content of its own.
    extras.game = RegisterEmptyExpedition;
    Send({.Id = "earlier gift", .Attachment = FiftyGems});
    StartWithGift();
    for (const bool isKilled : {false, true}) {
        SCOPED_TRACE(isKilled);
        gemsAtStart = Balance("Gem");
        // Kept because the order of the list changes with the claim, and the first place would
        // then hold another letter.
        const LetterPtr letter = Mail().Letters().at(0);
        // The claim is sent before the switch, so that its answer arrives when the old mode is
        // gone and the new one isn't playing yet. The assertion below makes sure that this moment
        // was really met.
        Claim().Forget();
        if (isKilled)
            Resolve<GameModeService>().SwitchToLevel();
        else
            Resolve<GameModeService>().SwitchToExpedition("Meadow");
        RunUntil("the claim is confirmed", [&] { return letter->Claimed(); });
        ASSERT_FALSE(IsInGameplay());
        // There is no level that could take the gift now. It has to be kept for the next one, and
        // on disk, since the second round kills the game here.
        EXPECT_EQ(GemsGained(), 0);

        if (isKilled)
            KillAndRestart();
        RunUntilGameplay();
        RunSeconds(0.2);
        EXPECT_EQ(GemsGained(), 50);
    }
}

TEST_F(MailPlayTest, TheButtonSaysWhatIsMissingAndALostNetworkTakesTheListAway)
{
    server.Fail(Route::SignIn);
    StartAndLoad();
    network.reachable = false;
    OpenList();
    // Both the network and the sign-in are missing, and the network is named first. Only when it
    // is back does the button ask him to sign in.
    EXPECT_TRUE(IsOpen(UIScreenType::NoInternetPopup));
    Tap("CloseButton");
    RestoreNetwork();
    OpenList();
    EXPECT_TRUE(IsOpen(UIScreenType::SignInPopup));

    server.Mend();
    StartWithGift();
    OpenList();
    OpenLetter(0);
    network.reachable = false;
    PressOk();
    EXPECT_TRUE(FindObjectOrNull("LoadingIndicator"));
    // The whole path is given, because the list underneath has a close button too.
    Tap("MailLetterPopup/Panel/CloseButton");
    RunSeconds(0.5);
    // The list goes away along with the letter, as it can't be used without a network.
    EXPECT_FALSE(IsOpen(UIScreenType::MailPopup));

    RestoreNetwork();
    Tap("RetryButton");
    RunSeconds(0.8);
    // The press without a network never reached the server, so the gift is still there to be
    // claimed.
    EXPECT_EQ(server.Count(Route::ClaimLetters), 0);
    OpenLetter(0);
    EXPECT_EQ(OkLabel(), "Claim");
}

TEST_F(MailPlayTest, WhoSignsInAtTheButtonFindsHisLetters)
{
    Send({.Id = "gift", .Attachment = FiftyGems});
    server.Fail(Route::SignIn);
    StartAndLoad();
    server.Mend();
    OpenList();
    Tap("SignInButton");
    // The popup closes by itself after signing in, and the list has to be opened with another tap.
    RunUntil("he is signed in", [this] { return !IsOpen(UIScreenType::SignInPopup); });

    OpenList();
    TakePicture("list");
    EXPECT_THAT(Titles(), ElementsAre("gift"));
    EXPECT_TRUE(FindObjectOrNull("ClaimPrompt"));
}

TEST_F(MailPlayTest, UnreadMailOpensByItselfOnceARunWhenTheTutorialIsFarEnough)
{
    StartWithGift();
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::MailPopup));

    // The name of the segment comes from the cloud features, so the test follows whatever they
    // say.
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", cloudFeatures.Mail.AutoShowAfterTutorialStep);
    RunUntil(
        "the mail opens", [&] { return IsOpen(UIScreenType::MailPopup); }, 5);
    Tap("CloseButton");
    RunSeconds(1);
    // The gift is still unread, so only the rule of once a run keeps the popup from coming back.
    EXPECT_FALSE(IsOpen(UIScreenType::MailPopup));
}

TEST_F(MailPlayTest, RubbishAndSilenceLeaveTheGamePlaying)
{
    server.Fail(Route::ListLetters, {.body = "<html>Not what you wanted"});
    StartWithGift();
    OpenList();
    TakePicture("empty");
    EXPECT_TRUE(FindObjectOrNull("EmptyBody"));

    server.Mend();
    // An object where a list is expected. The letter is still shown, but it has no contents.
    Send({.Id = "odd", .Attachment = R"({"Gem": [null]})"});
    // The same id a second time. Only one letter may be listed, and it is the first, which has
    // "odd" as its title.
    Send({.Id = "odd", .Title = "its twin", .Attachment = FiftyGems});
    Mail().RequestLettersListAsync().Forget();
    RunSeconds(0.2);
    EXPECT_THAT(Titles(), ElementsAre("odd", "gift"));
    EXPECT_THAT(Mail().ParseLetterContents(*Mail().Letters().at(0)), testing::IsEmpty());

    OpenLetter(1);
    server.Fail(Route::ClaimLetters, ScriptedAnswer::Silence());
    Tap("OkButton");
    // The claim will never be answered, and the letter has to close all the same. Ten frames of
    // 0.1 give the closing one second.
    FindOrNull<MailLetterPopup>()->Close(true);
    // A simulated frame would wait for the answer.
    for (int frame = 0; frame < 10; ++frame)
        FrameLoop::Current().RunFrame(0.1);
    EXPECT_FALSE(IsOpen(UIScreenType::MailLetterPopup));
    EXPECT_EQ(GemsGained(), 0);
}

TEST_F(MailPlayTest, FiveHundredLettersAndAnEndlessOneStayReadable)
{
    std::string words;
    for (int i = 0; i < 5000; ++i)
        words += "On and on it goes. ";
    for (int i = 1; i < 500; ++i)
        Send({.Id = "Letter " + std::to_string(i)});
    // Sent last, so it is on top of the 499 others and opens at place 0.
    Send({.Id = "long",
          .Title = words,
          .Description = std::string(80, 'W') + words,
          .Attachment = R"([{"id": "Gem", "value": 1}, {"id": "Dollar", "value": 1e30}, {"id": "ResLog", "value": 1},
                            {"id": "ResPlank", "value": 1}, {"id": "NoAds", "value": 1}, {"id": "XP", "value": 1}])"});
    StartAndLoad();
    OpenList();
    TakePicture("list");
    ASSERT_EQ(Cells().size(), 500u);
    // The title is about 95,000 characters long, and the text must not be shrunk to make it fit.
    EXPECT_GT(Cells().front()->GetComponentInChildren<Text>().ShownFontSize(), 28);

    OpenLetter(0);
    TakePicture("letter");
    // The description starts with 80 letters without a space, wider than a line, and has to scroll
    // down like the rest. The rewards scroll sideways.
    EXPECT_GT(FindObjectOrNull("TextScroll")->GetComponent<ScrollArea>().Range().y, 5000);
    EXPECT_GT(FindObjectOrNull("RewardsScroll")->GetComponent<ScrollArea>().Range().x, 0);
    PressOk();
    // The 1e30 dollars are far beyond an int, and must not keep the rewards that follow them from
    // being granted.
    EXPECT_EQ(Balance("ResPlank"), 1);
}

using MailWithoutServerPlayTest = GameFixture;

// Uses the plain game fixture, without the cloud and its server, and there the HUD must not offer
// any mail.
TEST_F(MailWithoutServerPlayTest, ThereIsNoButton)
{
    StartAndLoad();
    EXPECT_FALSE(FindObjectOrNull("MailButtonHud"));
}

} // namespace
} // namespace Game
