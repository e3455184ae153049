#include "Engine/Canvas/RectTransform.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/RadioTowerBoxEntity.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Support/WorksFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;
using enum AirdropOrderStateType;
using testing::AllOf;
using testing::Ge;
using testing::Le;

constexpr Vector3 BeforeTower{4.8f, 0, -8};

struct AirDropPlayTest : WorksFixture {
    AirDropOrderService& Orders() const { return Resolve<AirDropOrderService>(); }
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
    RunUntil("the money is paid", [this] { return Balance("Dollar") == 0; });

    KillAndRestart();
    PutWardenAt(BeforeTower);
    Tap(*WaitFor<KeyUpgradeTooltip>().GetTutorialPointerPivot());
    RunUntil("it is ordered", [this] { return Orders().CurrentOrderState() == Waiting; });
    EXPECT_EQ(Balance("ResPlank"), 0);
    EXPECT_FALSE(HasCrate());

    CutTimer(AirDropOrderService::TimerId, 3);
    EXPECT_TRUE(HasCrate());
    RunSeconds(1);
    TakePicture("descent");
    WaitFor<AirDropHudNotificationView>();
    RunSeconds(0.5);
    TakePicture("landed");

    const Vector2 claim = FindObjectOrNull("FinishButton")->GetComponent<RectTransform>().ScreenRect().Center();
    for (int tap = 0; tap < 12; ++tap)
        Tap(claim);
    for (int frame = 0; frame < 240; ++frame) {
        RunFrames();
        ASSERT_LE(Scene::Current().FindComponents<KeyUpgradeTooltip>().size(), 1u);
    }
    EXPECT_THAT(Balance("AirDropBrick"), AllOf(Ge(8), Le(12)));
    EXPECT_EQ(Orders().CostTracker()->Left(), Cost({{"ResPlank", 10}}));
    EXPECT_EQ(WaitFor<KeyUpgradeTooltip>().CurrentViewState(), KeyUpgradeViewState::UpgradeAvailable);
    EXPECT_FALSE(HasCrate() || FindOrNull<AirDropHudNotificationView>());
}

TEST_F(AirDropPlayTest, ADropThatCameWhileHeWasAwayLiesThereAndItsFingerGoesWithTheTooltip)
{
    Open();
    Orders().ForceOrder();
    Kill();
    StayAway(7 * 24h);
    StartAndLoad();
    EXPECT_TRUE(HasCrate());
    EXPECT_FALSE(FindOrNull<AirDropHudNotificationView>());

    PutWardenAt(BeforeTower);
    const Task<> collect = PlaySegment("collect_order_RadioTower_1");
    RunUntil("there is a finger", [this] { return Resolve<UiTutorialOverlayService>().HasOverlay(); });
    Warden().Object().SetPosition({0, 0, -2});
    RunUntil(
        "he is free", [this] { return CanSteer(); }, 2);
    player.PlayUntil(
        "it is claimed", [&] { return collect.IsDone(); }, 20);
    EXPECT_GE(Balance("AirDropBrick"), 6);
}

TEST_F(AirDropPlayTest, NonsenseInTheSaveStopsNoOrder)
{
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
        SetBalance("AirDropGlass", 0);

        Orders().ForceOrder();
        Orders().SkipTime(true);
        Orders().ClaimReward();
        Orders().ClaimReward();

        EXPECT_THAT(Balance("AirDropGlass"), AllOf(Ge(4), Le(8)));
        Quit();
    }
}

TEST_F(AirDropPlayTest, AnOrderOfNoDurationArrivesAtOnceWithAtLeastItsMinimum)
{
    SetRemoteConfig(R"({"game_settings": {"AirDrop": {"Orders": [{"Cost": {"Price": [{"id": "Dollar", "value": 1}]},
        "Rewards": [{"RewardId": "AirDropBrick", "MinCount": 5, "MaxCount": 2}]}]}}})");
    Open();

    Orders().SpendResource({"Dollar", 1});

    EXPECT_EQ(Orders().OrderFinalReward(), Cost({{"AirDropBrick", 5}}));
    EXPECT_TRUE(HasCrate());
}

} // namespace
} // namespace Game
