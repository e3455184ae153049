/*
 * Drives the popup service, its popups and the loading screen through a scene with simulated time,
 * clicks and touches. Apart from the loading bar, the cases send requests, let time run where an
 * animation has to end, and then look at the open screens, the queue, the recorded signals or the
 * sounds. Waiting requests move when a case calls TryShowScreensFromQueue, so the state in between
 * can be checked too.
 */
#include "Game/Services/Screens/UIService.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Base/BlockerService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/LoadingScreenView.h"
#include "Game/Services/Screens/ScreenFixture.h"

namespace Game {
namespace {

using enum MultiScreenStrategy;
using testing::ElementsAre;
using testing::HasSubstr;

constexpr auto Shop = UIScreenType::IAPShopPopup;
constexpr auto Mail = UIScreenType::MailPopup;
constexpr auto Letter = UIScreenType::MailLetterPopup;

class PlainPopup : public UiPopup {
public:
    void BuildView()
    {
        CloseOnClick(*_closeButton);
        OnShow();
    }

    BOOST_DESCRIBE_CLASS(PlainPopup, (UiPopup), (), (), ())
};

// Never opened. It only gives the lookup by class a type that no open popup has.
class SpecialPopup final : public PlainPopup {};

class UIServiceTest : public ScreenFixture {
public:
    UIServiceTest()
    {
        RegisterComponent<PlainPopup>();
        // The template must name PlainPopup on top of the base, since the request's OnShown
        // fetches that component from the new object.
        WriteContent("templates/Plain.json", R"({"base": "Base/Popup", "PlainPopup": {}})");
        ui.OnStartedShowingScreens().Subscribe(owner, [this] { signals.push_back("started"); });
        ui.OnStoppedShowingScreens().Subscribe(owner, [this] { signals.push_back("stopped"); });
    }

    static ScreenRequest Request(UIScreenType type, MultiScreenStrategy strategy,
                                 std::string path = "templates/Plain.json")
    {
        // Token and Closed are left out, so these requests are tied to no owner and nobody awaits
        // them.
        return {type,
                AssetLink<Template>(std::move(path)),
                strategy,
                DuplicateScreenStrategy::Ignore,
                ScreenRootChoice::ScreenRoot,
                [](SceneObject& screen) { screen.GetComponent<PlainPopup>().BuildView(); }};
    }

    void Close(UIScreenType type)
    {
        // Passing false means that the player did not do it, so no hide sound is recorded. The
        // half second lets the hide animation end, after which the service destroys the popup.
        ui.GetScreen(type)->Close(false);
        RunSeconds(0.5);
    }

    // The type must be open. A popup counts as seen while its show animation still runs, so checks
    // right after a request need no waiting.
    bool IsSeen(UIScreenType type) const { return IsShown(ui.GetScreen(type)->GetAnimationState()); }

    std::vector<std::string> signals;
};

TEST_F(UIServiceTest, ScreensTakeTurnsAndDuplicatesAreDropped)
{
    // Shop opens at once and the first Mail waits. The second Mail is dropped because one is
    // queued, the second Shop because one is open.
    for (const UIScreenType type : {Shop, Mail, Mail, Shop})
        ui.ShowScreen(Request(type, PutToQueue));
    // Shop is still open, so this call must leave Mail in the queue.
    ui.TryShowScreensFromQueue();
    EXPECT_TRUE(ui.HasQueuedScreen(Mail));

    RunSeconds(0.5);
    Click("CloseButton");
    RunSeconds(0.5);
    EXPECT_EQ(ui.GetTopOpenedScreen().second, UIScreenType::None);
    EXPECT_TRUE(ui.UIRoot().Children().empty());

    ui.TryShowScreensFromQueue();
    EXPECT_FALSE(ui.HasScreensInQueue());
    EXPECT_EQ(ui.GetScreen<PlainPopup>(), ui.GetScreen(Mail));
    EXPECT_EQ(ui.GetScreen<SpecialPopup>(), nullptr);
    Close(Mail);
    EXPECT_THAT(signals, ElementsAre("started", "stopped", "started", "stopped"));
    // Shop was closed by a click and gives all of the first three sounds. Mail was closed by code
    // and adds only its PopupShow.
    EXPECT_THAT(audio.played, ElementsAre("PopupShow", "ButtonClick", "PopupHide", "PopupShow"));
}

TEST_F(UIServiceTest, OnlyWhatATapOpensAnswersAtOnce)
{
    ui.ShowScreen(Request(Shop, PutToQueue));
    RunSeconds(0.4);
    const Vector2 closeButton = OnScreen("CloseButton").GetComponent<RectTransform>().ScreenRect().Center();
    // The press starts 0.4 seconds after the opening and ends at 0.6, and is expected to do
    // nothing. Mail, opened from within a tap below, has to answer after only 0.3 seconds.
    Finger(TouchPhase::Down, closeButton);
    RunSeconds(0.2);
    Finger(TouchPhase::Up, closeButton);
    EXPECT_FALSE(ui.GetScreen(Shop)->Closed());

    OnScreen("CloseButton").GetComponent<Button>().OnClick().Subscribe(owner, [this] {
        // ShowOverlay, because a queued request would have to wait for Shop, which stays open
        // until its hiding ends. Mail has the same template, so its button lies at the same point.
        ui.ShowScreen(Request(Mail, ShowOverlay));
    });
    Tap(closeButton);
    EXPECT_TRUE(ui.GetScreen(Shop)->Closed());
    RunSeconds(0.3);
    Tap(closeButton);
    EXPECT_TRUE(ui.GetScreen(Mail)->Closed());
}

TEST_F(UIServiceTest, AQueuedPopupEndsWithItsOwnerAndClosingCanBeAwaited)
{
    const auto show = [this](const BaseDisposable& asker, UIScreenType type) {
        return ui.Show<PlainPopup>(asker, {type, AssetLink<Template>("templates/Plain.json")}, &PlainPopup::BuildView)
            .Closed;
    };
    Owned<BaseDisposable> leaver = Make<BaseDisposable>();
    const Task<> open = show(*leaver, Shop);
    const Task<> orphan = show(*leaver, Mail);
    const Task<> queued = show(owner, Letter);
    EXPECT_NO_THROW(show(owner, Letter).Result()) << "a duplicate is done at once";

    // The end of the owner takes its waiting Mail out of the queue, but Shop, which is already
    // open, stays and its task goes on.
    leaver.Reset();
    EXPECT_FALSE(ui.HasQueuedScreen(Mail));
    RunSeconds(0.5);
    EXPECT_FALSE(open.IsDone());

    Close(Shop);
    ui.TryShowScreensFromQueue();
    EXPECT_NO_THROW(open.Result());
    EXPECT_THROW(orphan.Result(), Cancelled);
    EXPECT_EQ(ui.GetTopOpenedScreen().second, Letter);

    // By now Letter is open, not queued. Destroying it with the level cancels its task instead of
    // completing it.
    ui.ExitLevel();
    EXPECT_THROW(queued.Result(), Cancelled);
}

TEST_F(UIServiceTest, TheLoadingScreenHoldsAllBackAndATutorialAllButTheWhitelisted)
{
    blockers.Block(Blocker::Tutorial, "test");
    ui.WhitelistPopup(Mail);
    // The loading screen holds back even the whitelisted Mail, so both requests have to wait
    // although they ask for an overlay.
    loadingScreen.CreateScreenOnConsecutiveLoading();
    ui.ShowScreen(Request(Shop, ShowOverlay));
    ui.ShowScreen(Request(Mail, ShowOverlay));
    EXPECT_FALSE(ui.IsShowingScreens());

    loadingScreen.HideLoadingScreen();
    ui.TryShowScreensFromQueue();
    // Mail opens although Shop was asked for first: a request that is held back does not stop
    // those behind it.
    EXPECT_TRUE(ui.HasOpenedScreen(Mail));
    EXPECT_TRUE(ui.HasQueuedScreen(Shop));

    ui.ExitLevel();
    EXPECT_FALSE(ui.HasScreensInQueue());
    EXPECT_TRUE(ui.UIRoot().Children().empty());
    // Leaving the level destroys Mail without a "stopped" signal.
    EXPECT_THAT(signals, ElementsAre("started"));
}

TEST_F(UIServiceTest, HiddenScreensComeBackOneLayerAtATime)
{
    ui.ShowScreen(Request(Shop, PutToQueue));
    ui.ShowScreen(Request(Mail, ShowNowHideOthers));
    ui.ShowScreen(Request(Letter, ShowNowHideOthers));
    EXPECT_FALSE(IsSeen(Mail));

    Close(Letter);
    EXPECT_TRUE(IsSeen(Mail));
    // Shop stays hidden because Mail, which hid it, is still open. It returns only when Mail
    // closes.
    EXPECT_FALSE(IsSeen(Shop));
    Close(Mail);
    EXPECT_TRUE(IsSeen(Shop));

    const auto hidden = ui.HideOpenedPopups();
    EXPECT_EQ(canvases.HitOrNull({540, 960}), nullptr) << "a hidden popup must not swallow touches";
    ui.ShowPopups(hidden);
    EXPECT_NE(canvases.HitOrNull({540, 960}), nullptr);
}

TEST_F(UIServiceTest, ABadTemplateCostsOnlyItsOwnRequest)
{
    // The block gathers all three requests in the queue, so that the bad one stands between two
    // good ones.
    blockers.Block(Blocker::Cinematic, "test");
    ui.ShowScreen(Request(Shop, ShowOverlay));
    // This is the base template without the PlainPopup component, so the screen can't be built.
    ui.ShowScreen(Request(Mail, ShowNowHideOthers, "templates/Base/Popup.json"));
    ui.ShowScreen(Request(Letter, ShowOverlay));
    blockers.ClearAllBlocks();

    EXPECT_THAT(ErrorOf([&] { ui.TryShowScreensFromQueue(); }), HasSubstr("Failed to create screen Popup"));
    // The failed request would have hidden the others, so Shop must still be seen after the error.
    EXPECT_TRUE(IsSeen(Shop));
    ui.TryShowScreensFromQueue();
    // Two objects are left, Shop and Letter. Nothing remains of the failed one.
    EXPECT_EQ(ui.UIRoot().Children().size(), 2u);
    EXPECT_EQ(ui.GetTopOpenedScreen().second, Letter);
}

TEST_F(UIServiceTest, EveryListenerHearsOfAClosingOnce)
{
    ui.ShowScreen(Request(Shop, PutToQueue));
    UiPopup& popup = *ui.GetScreen(Shop);
    int closings = 0;
    popup.OnClose().Subscribe(owner, [&] { ++closings; });

    // Hiding alone does not close. The first Close then replaces this hide animation by its own,
    // and only the end of that one is reported.
    popup.OnHide();
    popup.Close(true);
    popup.Close(true);
    // The popup can still be used here because its closing animation has not ended, but it can't
    // be shown again.
    EXPECT_THAT(ErrorOf([&] { popup.OnShow(); }), HasSubstr("Trying to show closed UiItemBase"));
    RunSeconds(0.5);
    EXPECT_EQ(closings, 1);
}

TEST_F(UIServiceTest, TheLoadingBarEasesToTheWeightedProgress)
{
    const auto [startUp, firstMode] = loadingScreen.CreateScreenOnFirstLoading();
    const auto& bar = OnScreen("ProgressBar").GetComponent<ProgressBarView>();
    EXPECT_FLOAT_EQ(bar.Progress(), 0.1f);

    startUp->GetProgressReporter(1, "step")->ReportDone();
    Finish(loadingScreen.UpdateScreenContentAsync({}));
    RunFrames(20);
    // One of the two progress parts is done and the other has not begun: 0.55 lies halfway between
    // the initial 0.1 and 1. The frames before give the bar time to ease there.
    EXPECT_NEAR(bar.Progress(), 0.55, 0.001);

    loadingScreen.SetDownloadProgress("12 of 48 MB");
    EXPECT_EQ(TextOf("LabelDownloadProgress"), "12 of 48 MB");
    EXPECT_FALSE(OnScreen("LabelLoading").IsActive());
}

} // namespace
} // namespace Game
