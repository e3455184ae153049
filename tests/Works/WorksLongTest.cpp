#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/Mine/MineEntity.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/EmptyExpedition.h"
#include "Support/WorksFixture.h"

#include <random>

namespace Game {
namespace {

using namespace std::chrono_literals;

struct WorksLongTest : WorksFixture {
    /// Plays through a segment, and breaks in every few seconds, in turn in each way. `check` runs after each time.
    void PlayWithBreaks(const std::string& lastSegment, const std::function<void()>& check)
    {
        std::mt19937 random(7);
        for (int round = 0; !IsCompleted(lastSegment); ++round) {
            ASSERT_LT(round, 80) << "the line is stuck";
            // Near the building, so that the breaks fall into what he does there.
            const Vector3 place = Warden().Object().Position();
            for (int second = 3 + random() % 9; second > 0 && !IsCompleted(lastSegment); --second)
                PlayASecond();
            player.PlayFor(random() % 100 / 100.0);
            const Vector3 reached = IsInGameplay() ? Warden().Object().Position() : place;
            BreakIn(round);
            Warden().Object().SetPosition(reached);
            check();
        }
    }

    void BreakIn(int round)
    {
        if (round % 5 == 4) {
            LiftFinger();
            Resolve<GameModeService>().SwitchToExpedition();
            RunUntilGameplay();
            RunSeconds(1);
            Resolve<GameModeService>().SwitchToLevel();
            RunUntilGameplay();
            return;
        }
        Kill();
        StayAway(round % 5 == 1 ? -1h : round % 5 == 3 ? 7 * 24h : 0h);
        StartAndLoad();
    }
};

TEST_F(WorksLongTest, HeBuildsTheWorkshopAndCraftsATrowelForTheGym)
{
    OpenBefore("upgrade_Workshop_1_1");
    PlayThrough("upgrade_1_4_Gym_1_1");
    EXPECT_TRUE(Resolve<InventoryService>().WasItemEverReceived("CraftTrowel"));
    EXPECT_EQ(Balance("CraftTrowel"), 0);
}

TEST_F(WorksLongTest, HeRepairsTheTowerAndItsFirstDropBuildsTheFirstAidStation)
{
    OpenBefore("craft_CraftAnvil");
    PlayThrough("upgrade_FirstAidStation_1_1");
    EXPECT_EQ(Resolve<AirDropOrderService>().CurrentOrderState(), AirdropOrderStateType::NoOrder);
}

TEST_F(WorksLongTest, HeOpensTheMineAndMakesCopperOfItsOre)
{
    earned.insert("ResCopper");
    OpenBefore("upgrade_1_Mine_1_1");
    PlayThrough("upgrade_1_Mine_1_1");
    OpenBefore("wait_1_Mine_1_1");
    PlayThrough("collect_CraftGloves");
    OpenBefore("wait_timer_1_Mine_1");
    PlayThrough("receive_ResCopper");
    EXPECT_GE(Store(Crusher).TotalReceived(), 10);
}

TEST_F(WorksLongTest, HeFetchesTheWireMachinesPartWhileTheCartIsAway)
{
    earned.insert("ExpeditionCopperWireMachineUnit");
    OpenBefore("unlock_1_7_Cell_2_2");
    SetBalance("EnergyGasoline", 100);
    PlayThrough("unlock_Level1_Zone10_1", 400);
}

TEST_F(WorksLongTest, HeBuildsTheCaravansYardAndOrdersItsBricksFromTheSky)
{
    OpenBefore("upgrade_CaravanHub_1_1");
    for (const std::string& item : earned)
        SetBalance(item, 0);
    PlayThrough("unlock_CaravanCar_Tank_1", 300);
}

/// The rest of the last chapter: from which segment, and through which.
struct CaravanLongTest : WorksFixture, testing::WithParamInterface<std::pair<const char*, const char*>> {};

TEST_P(CaravanLongTest, HeBuildsTheCarsPartByPart)
{
    OpenBefore(GetParam().first);
    PlayThrough(GetParam().second, 300);
}

INSTANTIATE_TEST_SUITE_P(Stretches, CaravanLongTest,
                         testing::Values(std::pair("upgrade_CaravanCar_Truck_2", "unlock_CaravanCar_Truck_3"),
                                         std::pair("upgrade_CaravanCar_CargoTrailer_1", "unlock_CaravanCar_Tank_3"),
                                         std::pair("upgrade_CaravanCar_SuppliesTrailer_3", "caravan_endgame")));

TEST_F(WorksLongTest, ACraftIsPaidOnceAndGivenOnceWhateverBreaksIn)
{
    extras.game = RegisterEmptyExpedition;
    OpenBefore("craft_CraftTrowel");
    SetBalance("ResLog", 100);
    SetBalance("ResSheet", 100);

    PlayWithBreaks("collect_CraftTrowel", [this] {
        const auto& crafts = Resolve<WorkshopCraftService>();
        const bool isPaid = !crafts.IsOnOffer("CraftTrowel");
        EXPECT_EQ(Balance("ResSheet"), isPaid ? 98 : 100);
        EXPECT_EQ(Balance("CraftTrowel") + crafts.IsRunningCraft("CraftTrowel"), isPaid ? 1 : 0);
    });
}

TEST_F(WorksLongTest, AClaimThatIsKilledInFlightIsGivenOnce)
{
    OpenBefore("craft_CraftGloves", false);
    std::mt19937 random(7);
    for (const char* item : {"CraftTrowel", "CraftAnvil"}) {
        SetBalance(item, 0);
        Resolve<WorkshopCraftService>().StartCraft(item, 0);
        CutTimer("Craft_0");
        // Later each time, until the flight has landed.
        for (int frames = random() % 10; Balance(item) == 0; frames += 5 + random() % 15) {
            ASSERT_LT(frames, 120) << "the claim gives nothing";
            Tap("WorkshopButton/WorkshopButton");
            WaitFor<WorkshopPopup>();
            RunSeconds(1);
            Tap("ClaimButton");
            RunFrames(frames);
            KillAndRestart();
            ASSERT_EQ(Balance(item) + Resolve<WorkshopCraftService>().IsRunningCraft(item), 1) << frames;
        }
    }
}

TEST_F(WorksLongTest, EachTripOfTheCartBringsOneLoadWhateverBreaksIn)
{
    constexpr const char* Mine = "1_Mine_1";
    const auto mine = [this]() -> MineEntity& {
        return dynamic_cast<MineEntity&>(Resolve<EntitySearchService>().GetEntityById(Mine));
    };
    const auto isAway = [this] { return Resolve<TimerService>().IsTimerExists(Mine); };
    const auto timeLeft = [&] { return isAway() ? Resolve<TimerService>().GetCreatedTimer(Mine)->RemainingTime() : 0; };

    extras.game = RegisterEmptyExpedition;
    OpenBefore("wait_timer_1_Mine_1", false);
    std::mt19937 random(7);
    for (int round = 0; round < 10; ++round) {
        SCOPED_TRACE(round);
        RunUntil("the cart sets out", isAway);
        // Each way of breaking in falls once into the departure, and once about the return.
        if (round % 2 == 1)
            CutTimer(Mine, 2);
        RunFrames(1 + random() % 240);
        const int before = timeLeft();

        BreakIn(round);

        const bool isClockSetBack = round % 5 == 1;
        EXPECT_TRUE(timeLeft() <= before || (isClockSetBack && before > 0)) << "the trip has begun anew";
        EXPECT_NE(isAway(), mine().HasItems());
        if (isAway())
            CutTimer(Mine);
        RunUntil("the cart is back", [&] { return mine().HasItems() && mine().IsCartArrived(); });
        RunSeconds(2);
        EXPECT_FALSE(isAway());
        int stones = 0;
        while (mine().TryTakeStone())
            ++stones;
        EXPECT_EQ(stones, 48);
    }
}

TEST_F(WorksLongTest, AnOrderIsPaidOnceAndGivenOnceWhateverBreaksIn)
{
    extras.game = RegisterEmptyExpedition;
    OpenBefore("start_order_RadioTower_1");
    SetBalance("ResPlank", 100);
    SetBalance("Dollar", 1100);
    SetBalance("AirDropWires", 0);

    PlayWithBreaks("collect_order_RadioTower_1", [this] {
        const auto& orders = Resolve<AirDropOrderService>();
        const bool isClaimed = orders.OrderConfigNumber() > 0;
        const int owed =
            !isClaimed && orders.TakesPayment() ? orders.CostTracker()->Left().GetValueByIdOrZero("ResPlank") : 0;
        if (!IsCompleted("start_order_RadioTower_1")) {
            EXPECT_EQ(Balance("ResPlank") - owed, 90);
        }
        EXPECT_EQ(Balance("AirDropWires") >= 4, isClaimed);
        EXPECT_LE(Balance("AirDropWires"), 8);
    });
}

} // namespace
} // namespace Game
