#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/Prison/Production/Mine/MineEntity.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/GoodsReading.h"
#include "Support/Player/ScreenReading.h"
#include "Support/WorksFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;

constexpr const char* MineId = "1_Mine_1";
constexpr const char* Tank = "CaravanCar_Tank";

struct MineAndCaravanPlayTest : WorksFixture {
    template <class T = MapEntity>
    T& Entity(const std::string& id) const
    {
        return dynamic_cast<T&>(Resolve<EntitySearchService>().GetEntityById(id));
    }
    TimerService& Timers() const { return Resolve<TimerService>(); }

    void OpenWithUnbuilt(const std::string& id)
    {
        Open();
        Resolve<UpgradesService>().SetStageIndex(id, 0);
        Restart();
        Resolve<UpgradesService>().UnlockStageByTutorial({id, 0});
    }

    int EmptyCart() const
    {
        int stones = 0;
        while (Entity<MineEntity>(MineId).TryTakeStone())
            ++stones;
        return stones;
    }
};

TEST_F(MineAndCaravanPlayTest, TheCartMakesOneTripAtATimeAlsoIfTheMinerIsFreedAsTheMineOpens)
{
    OpenWithUnbuilt(MineId);
    PutWardenAt({-27, 0, 39.5f});
    TakePicture("site");
    KeyUpgradeController& upgrade = Entity(MineId).Stages().KeyUpgrade();
    upgrade.ActiveUpgrade()->StartUpgrade();
    RunSeconds(1);
    TakePicture("building");
    upgrade.CompleteUpgrade();
    Resolve<UpgradesService>().UnlockWorkerByTutorial("Miner_1");
    Entity<RescuableWorkerEntity>("Miner_1").ForceMoveToRescue();
    RunSeconds(6);
    TakePicture("away");
    EXPECT_EQ(WaitFor<KeyUpgradeTooltip>().CurrentViewState(), KeyUpgradeViewState::UpgradeInProgress);

    CutTimer(MineId);
    RunUntil("the cart is back", [this] { return Entity<MineEntity>(MineId).IsCartArrived(); });
    TakePicture("full");
    EXPECT_FALSE(Timers().IsTimerExists(MineId));

    WalkTo({-25, 0, 40});
    RunSeconds(2);
    TakePicture("taking");
    EXPECT_EQ(ScreenReading::GoodsInHands().size(), 4u);
    PutWardenAt({-20, 0, 34});
    EXPECT_TRUE(ScreenReading::GoodsInHands().empty()) << "ore stays in the yard";
    KillAndRestart();
    EXPECT_EQ(EmptyCart(), 44);

    RunFrames(2);
    Kill();
    StayAway(7 * 24h);
    StartAndLoad();
    RunUntil(
        "the cart is full", [this] { return Entity<MineEntity>(MineId).HasItems(); }, 5);
    RunSeconds(3);
    EXPECT_EQ(EmptyCart(), 48);
}

TEST_F(MineAndCaravanPlayTest, ATripGivesOneLoadAtWhateverMomentOfItsEndTheGameIsKilled)
{
    Open();
    Resolve<UpgradesService>().UnlockWorkerByTutorial("Miner_1");
    Entity<RescuableWorkerEntity>("Miner_1").ForceMoveToRescue();
    const std::pair<int, std::chrono::hours> cases[] = {{0, 0h}, {1, 7 * 24h}, {2, -1h}, {40, 0h}};
    for (const auto& [framesAfterEnd, away] : cases) {
        SCOPED_TRACE(framesAfterEnd);
        RunSeconds(3);
        CutTimer(MineId);
        RunFrames(framesAfterEnd);
        Kill();
        StayAway(away);
        StartAndLoad();
        if (Timers().IsTimerExists(MineId))
            CutTimer(MineId);
        RunSeconds(5);

        EXPECT_FALSE(Timers().IsTimerExists(MineId));
        EXPECT_EQ(EmptyCart(), 48);
        RunSeconds(3);
        EXPECT_EQ(EmptyCart(), 0);
    }
}

TEST_F(MineAndCaravanPlayTest, ACancelledWaitForTheCartGivesTheCameraBack)
{
    Open();
    Entity<RescuableWorkerEntity>("Miner_1").ForceMoveToRescue();
    const Task<> wait = PlaySegment("wait_timer_1_Mine_1");
    RunSeconds(1);
    CutTimer(MineId, 3);
    RunUntil(
        "the camera shows the mine", [this] { return IsCameraAway(); }, 2);

    CancelSteps();

    RunUntilCameraIsBack();
}

TEST_F(MineAndCaravanPlayTest, ACarJumpsToItsNextPartAndItsTooltipFollowsTheLock)
{
    OpenWithUnbuilt(Tank);
    SetBalance("CraftCarbonFiber", 1);
    PutWardenAt({-16, 0, -7.3f});
    TakePicture("price");
    Entity(Tank).Stages().KeyUpgrade().ActiveUpgrade()->StartUpgrade();
    CutTimer(Tank);
    Tap("FinishButton");
    RunUntil("it is finished", [this] { return Entity(Tank).Stages().Index().CurrentStageIndex() == 1; });
    RunSeconds(0.3);
    TakePicture("jump");
    RunSeconds(0.5);
    TakePicture("born");
    RunSeconds(1);
    EXPECT_EQ(WaitFor<KeyUpgradeTooltip>().CurrentViewState(), KeyUpgradeViewState::UpgradeLocked);
    EXPECT_TRUE(FindObjectOrNull("CaravanCar_Tank/Stage1") && !FindObjectOrNull("CaravanCar_Tank/Stage0"));
    Tap("FindIcon");
    EXPECT_TRUE(ScreenReading::IsCameraAway()) << "It shows what comes first";
    RunUntil("the camera is back", [] { return !ScreenReading::IsCameraAway(); });

    Resolve<UpgradesService>().UnlockStageByTutorial({Tank, 1});
    RunSeconds(1);
    EXPECT_EQ(WaitFor<KeyUpgradeTooltip>().CurrentViewState(), KeyUpgradeViewState::UpgradeAvailable);

    // As a skip does it.
    Entity(Tank).Stages().KeyUpgrade().ActiveUpgrade()->StartUpgrade();
    Entity(Tank).Stages().KeyUpgrade().CompleteUpgrade();
    RunSeconds(5);
    EXPECT_FALSE(Resolve<IAudioService>().IsSoundPlaying("ConstructionIdle"));
    EXPECT_TRUE(FindObjectOrNull("CaravanCar_Tank/Stage2") && !FindObjectOrNull("CaravanCar_Tank/Stage1"));
}

TEST_F(MineAndCaravanPlayTest, TheCountdownStartsOverInPlayButNotAfterItRanOutAway)
{
    constexpr const char* Countdown = CaravanHubEntity::ENDGAME_TIMER_ID;
    Open();
    const Task<> end = PlaySegment("caravan_endgame");
    WaitFor<CaravanHubEndgameTooltipView>();
    RunSeconds(1);
    TakePicture("countdown");
    RunUntilDone(end);

    CutTimer(Countdown);
    EXPECT_EQ(Timers().GetCreatedTimer(Countdown)->RemainingTime(), 2592000);
    KillAndRestart();
    PutWardenAt({-8, 0, -7.3f});
    EXPECT_TRUE(FindOrNull<CaravanHubEndgameTooltipView>());

    Kill();
    StayAway(31 * 24h);
    StartAndLoad();
    PutWardenAt({-8, 0, -7.3f});
    EXPECT_FALSE(FindOrNull<CaravanHubEndgameTooltipView>() || Timers().IsTimerExists(Countdown));
}

} // namespace
} // namespace Game
