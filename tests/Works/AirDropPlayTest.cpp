/*
 * Follows an airdrop order at the radio tower through its life: paid in parts, waiting on a timer,
 * floating down, lying there and being claimed. The order service holds the state, and the tests
 * drive it either through the tooltip at the tower, with the warden in front of it, or directly by
 * forcing an order and cutting its timer short. The other tests look at what surrounds an order:
 * the tooltip's place on the screen, the see-through tower, tutorial steps, analytics, damaged
 * saves and unusual configs.
 */
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Data/Values/QuestCustomData.h"
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/RadioTowerBoxEntity.h"
#include "Game/Prison/AirDrops/RadioTowerEntity.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/EmptyExpedition.h"
#include "Support/WorksFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;
using enum AirdropOrderStateType;
using testing::AllOf;
using testing::Ge;
using testing::Le;

// A spot in front of the tower from which the tooltip opens and the model is not faded.
constexpr Vector3 BeforeTower{4.8f, 0, -8};

struct AirDropPlayTest : WorksFixture {
    AirDropOrderService& Orders() const { return Resolve<AirDropOrderService>(); }
    // True from the start of the descent until the claim, so also for a crate that landed long
    // ago. The box's view must exist, as it is not checked for null.
    bool HasCrate() const { return FindOrNull<RadioTowerBoxView>()->FlightInProgress(); }
};

TEST_F(AirDropPlayTest, AnOrderIsPaidInPartsFloatsDownAndIsClaimedOnce)
{
    Open();
    SetBalance("Dollar", 1100);
    SetBalance("ResPlank", 10);
    PutWardenAt(BeforeTower);
    TakePicture("order");
    Tap(*WaitFor<KeyUpgradeTooltip>().GetTutorialPointerPivot());
    // The price has two parts. The game is killed when the dollars are paid, and after the restart
    // only the planks may still be owed.
    RunUntil("the money is paid", [this] { return Balance("Dollar") == 0; });

    KillAndRestart();
    PutWardenAt(BeforeTower);
    Tap(*WaitFor<KeyUpgradeTooltip>().GetTutorialPointerPivot());
    RunUntil("it is ordered", [this] { return Orders().CurrentOrderState() == Waiting; });
    EXPECT_EQ(Balance("ResPlank"), 0);
    EXPECT_FALSE(HasCrate());

    // The crate is already in the air with 3 seconds left; it does not wait for the timer to end.
    CutTimer(AirDropOrderService::TimerId, 3);
    EXPECT_TRUE(HasCrate());
    RunSeconds(1);
    TakePicture("descent");
    WaitFor<AirDropHudNotificationView>();
    RunSeconds(0.5);
    TakePicture("landed");

    // Taken once before the first tap, because the button may be gone by the second. All twelve
    // taps then hit the same point on the screen.
    const Vector2 claim = FindObjectOrNull("FinishButton")->GetComponent<RectTransform>().ScreenRect().Center();
    for (int tap = 0; tap < 12; ++tap)
        Tap(claim);
    for (int frame = 0; frame < 240; ++frame) {
        RunFrames();
        // Looked at in each frame, since two tooltips may overlap only briefly while the view
        // changes from the claim to the next order.
        ASSERT_LE(Scene::Current().FindComponents<KeyUpgradeTooltip>().size(), 1u);
    }
    // One claim brings 8 to 12 bricks. A second would make it at least 16, outside this range.
    EXPECT_THAT(Balance("AirDropBrick"), AllOf(Ge(8), Le(12)));
    // The next order is open with nothing paid towards it yet.
    EXPECT_EQ(Orders().CostTracker()->Left(), Cost({{"ResPlank", 10}}));
    EXPECT_EQ(WaitFor<KeyUpgradeTooltip>().CurrentViewState(), KeyUpgradeViewState::UpgradeAvailable);
    EXPECT_FALSE(HasCrate() || FindOrNull<AirDropHudNotificationView>());
}

TEST_F(AirDropPlayTest, TheTooltipIsInViewFromEverySideAndHidesNeitherWardenNorParachute)
{
    Open();
    Orders().ForceOrder();
    // Leaves 9 seconds, so that the crate can be looked at from all four places.
    CutTimer(AirDropOrderService::TimerId, 9);
    for (const Vector3& place : {Vector3(4.2f, 0, -3.3f), Vector3(6.6f, 0, -6), Vector3(2.2f, 0, -5.6f), BeforeTower}) {
        PutWardenAt(place);
        RunSeconds(0.5);
        TakePicture(fmt::format("from-{}", place.x));
        const Rect bubble =
            WaitFor<KeyUpgradeTooltip>().Object().Find("Root/Body/Bubble").GetComponent<RectTransform>().ScreenRect();
        EXPECT_TRUE(bubble.min.x >= 0 && bubble.min.y >= 0 && bubble.max.x <= Screen::Size().x);
        const StaysSeen* crate = &FindOrNull<RadioTowerBoxView>()->Object().GetComponent<StaysSeen>();
        // Less than a tenth of the warden and of the crate may lie under the bubble.
        for (const StaysSeen* seen : {StaysSeen::WalkerOrNull(), crate})
            EXPECT_LT(seen->ScreenRect().ShareCovered(bubble), 0.1f);
    }
}

TEST_F(AirDropPlayTest, TheTowerIsSeenThroughOnlyWhileTheWardenIsBehindIt)
{
    Open();
    // Only two of the five places are hidden by the tower. Going aside to x = 2 or far forward to
    // z = 3 must make it solid again.
    const std::pair<Vector3, bool> cases[] = {
        {{5, 0, -3.3f}, true}, {BeforeTower, false}, {{5, 0, -4.4f}, true}, {{2, 0, -3.3f}, false}, {{5, 0, 3}, false}};
    for (const auto& [place, isFaded] : cases) {
        PutWardenAt(place);
        const ModelView& tower = FindOrNull<RadioTowerView>()->Object().Find("Stage1/Model").GetComponent<ModelView>();
        EXPECT_EQ(tower.Dissolve() > 0, isFaded) << place.x << ", " << place.z;
    }
}

TEST_F(AirDropPlayTest, ADropThatCameWhileHeWasAwayLiesThereAndItsFingerGoesWithTheTooltip)
{
    Open();
    Orders().ForceOrder();
    Kill();
    StayAway(7 * 24h);
    StartAndLoad();
    EXPECT_TRUE(HasCrate());
    // The landing was missed while he was away, so the notice of it is not shown afterwards,
    // though the crate is there.
    EXPECT_FALSE(FindOrNull<AirDropHudNotificationView>());

    PutWardenAt(BeforeTower);
    const Task<> collect = PlaySegment("collect_order_RadioTower_1");
    RunUntil("there is a finger", [this] { return Resolve<UiTutorialOverlayService>().HasOverlay(); });
    // Taken out of the tooltip's reach while the finger is up: steering must be his again within
    // the limit, or the step could never be finished.
    Warden().Object().SetPosition({0, 0, -2});
    RunUntil(
        "he is free", [this] { return CanSteer(); }, 2);
    player.PlayUntil(
        "it is claimed", [&] { return collect.IsDone(); }, 20);
    EXPECT_GE(Balance("AirDropBrick"), 6);
}

TEST_F(AirDropPlayTest, TheCardCountsDownOnAnExpeditionAndTheOrderIsReportedOnce)
{
    // Has to be registered before the game opens, as the expedition is entered later in the same
    // run.
    extras.game = RegisterEmptyExpedition;
    OpenBefore("wait_order_RadioTower_1");
    // Held here across both changes of mode, so that the card on the expedition can be compared
    // with the very same timer.
    const std::shared_ptr<GameTimer> timer = Orders().Timer();

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    RunSeconds(2);
    const auto* card = dynamic_cast<const QuestTimerData*>(
        Resolve<QuestService>().MainQuest()->Logic->QuestCustomData().Value().get());
    EXPECT_TRUE(card && card->GameTimer == timer);

    // Skips all the time that remains while he is still on the expedition; the crate is claimed
    // back on the level.
    timer->SkipTimer(timer->RemainingTime(), true, 0);
    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
    Orders().ClaimReward();
    RunUntil("the line goes on", [this] { return IsCompleted("collect_order_RadioTower_1"); });

    std::vector<std::string> events;
    for (const Lumeno::AnalyticsEvent& event : Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read())
        if (event.name.starts_with("airdrop_"))
            events.push_back(fmt::format("{} {} {}", event.name, event.param1, event.extra1));
    // Compares the whole list in order, so an event reported twice, for instance once for each
    // mode, would fail.
    EXPECT_THAT(events, testing::ElementsAre("airdrop_start 0 1", R"(airdrop_end 1 {"skip":1,"rv":1,"hard":0})",
                                             "airdrop_claim 0 1"));
}

TEST_F(AirDropPlayTest, AWaitThatMayBeSkippedPointsAtAFreeSkipWhichEndsWithIt)
{
    Prepare();
    StartWith({QuestStep("WaitAirDrop", TargetOf("RadioTower", "RadioTower_1") + R"(, "CanSkipTimer": true)")});
    Orders().ForceOrder();
    PutWardenAt(BeforeTower);

    // The step runs on while the test taps, and is done only when the wait has ended.
    const Task<> wait = Play(0);
    RunUntil("there is a finger", [this] { return Resolve<UiTutorialOverlayService>().HasOverlay(); });
    Tap("FreeSkipButton");
    RunUntilDone(wait);

    EXPECT_EQ(Orders().CurrentOrderState(), Arrived);
    EXPECT_TRUE(CanSteer());
    Tap("FinishButton");
    RunSeconds(2);
    Orders().ForceOrder();
    // Outside the tutorial step, the same tower offers the ordinary skip and no longer the free
    // one.
    EXPECT_TRUE(FindObjectOrNull("SkipButton") && !FindObjectOrNull("FreeSkipButton"));
}

TEST_F(AirDropPlayTest, NonsenseInTheSaveStopsNoOrder)
{
    // A state out of range falls back to no order. A huge order number or an unknown reward leaves
    // the saved state as it is.
    const std::pair<const char*, AirdropOrderStateType> cases[] = {
        {R"({"State": 9, "OrderNumber": -5, "SpentResources": {"Price": [{"id": "ResPlank", "value": -3}]}})", NoOrder},
        {R"({"State": 3, "OrderNumber": 2147483647})", Waiting},
        {R"({"State": 4, "Rewards": {"Price": [{"id": "Gone", "value": 3}]}})", Arrived},
    };
    for (const auto& [save, state] : cases) {
        SCOPED_TRACE(save);
        EditPreferences([text = save](Preferences& preferences) { preferences.SetString(PrefsKeys::AIRDROP, text); });
        StartAndLoad();
        EXPECT_EQ(Orders().CurrentOrderState(), state);
        // The balance may still hold glass from the case before, which would spoil the count
        // below.
        SetBalance("AirDropGlass", 0);

        Orders().ForceOrder();
        Orders().SkipTime(true);
        Orders().ClaimReward();
        // The second claim finds nothing left to claim and must do no harm.
        Orders().ClaimReward();

        EXPECT_THAT(Balance("AirDropGlass"), AllOf(Ge(4), Le(8)));
        // The game has to be closed before the next round edits the preferences.
        Quit();
    }
}

TEST_F(AirDropPlayTest, AnOrderOfNoDurationArrivesAtOnceWithAtLeastItsMinimum)
{
    // The order names no duration, and its maximum of 2 lies below its minimum of 5; the minimum
    // wins, so 5 bricks are expected.
    SetRemoteConfig(R"({"game_settings": {"AirDrop": {"Orders": [{"Cost": {"Price": [{"id": "Dollar", "value": 1}]},
        "Rewards": [{"RewardId": "AirDropBrick", "MinCount": 5, "MaxCount": 2}]}]}}})");
    Open();

    // A single dollar is the whole price. No frame runs afterwards, so the crate must be there as
    // soon as the call returns.
    Orders().SpendResource({"Dollar", 1});

    EXPECT_EQ(Orders().OrderFinalReward(), Cost({{"AirDropBrick", 5}}));
    EXPECT_TRUE(HasCrate());
}

} // namespace
} // namespace Game
