/*
 * Plays the hiring of single production workers: free tries, trials for gems or a video,
 * purchases, and pairs that share one popup. Most checks rest on two readings, the running total
 * of logs at the sawmill, which shows whether the worker delivers, and the state of his hire
 * tooltip, which shows whether he is on offer. A test asks a worker for his popup, taps a button,
 * waits until the warden is free and then counts goods, timers and analytics events. Timers are
 * run down rather than waited out, and the warden is put back in front of the worker before an
 * offer is expected.
 */
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/OfferConditionsChecker.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"
#include "Game/Prison/Workers/Offers/TwoLinkedWorkersOfferPopup.h"
#include "Game/Prison/Workers/ProductionWorkerTooltip.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Prison/Workers/ProductionWorkersService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

using testing::HasSubstr;

constexpr const char* Sawyer = "SawmillWorker";
// Timer names are a prefix followed by the worker's id; tests that go through several workers
// build them the same way.
constexpr const char* SawyersTry = "demo_worker_SawmillWorker";
constexpr const char* SawyersCooldown = "demo_worker_cooldown_SawmillWorker";
constexpr const char* Plumber = "WaterWorker";
constexpr const char* Courier = "CourierWorker";

class PaidWorkersPlayTest : public WorkersFixture {
public:
    OfferService& Offers() const { return Resolve<OfferService>(); }
    // Must not be asked of a worker who was bought before he appeared, since his tooltip is null.
    bool OffersHire(const std::string& id) const { return IsShown(Worker(id).HireTooltip()->GetAnimationState()); }
    bool IsCameraAway() const { return Resolve<LevelCameraService>().Animating(); }

    // This is a total, so a single reading says little about a worker; compare two, as
    // LogsBroughtIn does.
    int LogsBrought() const
    {
        return Resolve<EntitySearchService>()
            .GetEntity<ProductionStationEntity>(TargetType::ProductionStation, "1_StationSawmill_1")
            .AccumulatorEntity()
            ->TotalReceived();
    }

    // Plays the given time and returns only what arrived within it. Logs from before the call do
    // not count.
    int LogsBroughtIn(double seconds)
    {
        const int before = LogsBrought();
        RunSeconds(seconds);
        return LogsBrought() - before;
    }

    void RunUntilHeOffersHire(const std::string& id)
    {
        RunUntil(
            id + " offers himself", [&] { return OffersHire(id); }, 20);
    }
};

TEST_F(PaidWorkersPlayTest, TheFreeTryBringsGoodsUnderACountdownThatOutlastsAKill)
{
    Open({Sawyer});
    const auto group = FromJson<OfferConditionsGroup>(R"({"Conditions": [{"$type": "ProductionWorkerDemoUsedCondition",
        "Target": {"TargetType": "ProductionWorker", "EntityId": "SawmillWorker"}}]})",
                                                      "");
    // Makes a new checker for each question, so the answer cannot be one remembered from before
    // the try.
    const auto wasTried = [&] { return Make<OfferConditionsChecker>("", group)->IsConditionFulfilled(); };
    AskFor(Sawyer);
    TakePicture("first");
    // The very first popup offers the free try alone, with nothing to buy.
    EXPECT_FALSE(FindObjectOrNull("PurchaseButton"));
    EXPECT_FALSE(wasTried());
    EXPECT_EQ(LogsBrought(), 0);

    Tap("FirstTryButton");
    EXPECT_TRUE(wasTried());
    RunUntilFree();
    EXPECT_GT(LogsBroughtIn(8), 0);
    TakePicture("working");
    EXPECT_EQ(Countdowns(), 1);
    EXPECT_FALSE(OffersHire(Sawyer));
    EXPECT_EQ(Events("workers_trial").size(), 1u);
    // A value of -1 means that no such timer runs: a free try starts no cooldown.
    EXPECT_EQ(SecondsLeft(SawyersCooldown), -1);

    // Read right before the kill. After an hour away it must be the same to within 2 seconds, so
    // time spent outside the game does not use up the try.
    const int left = SecondsLeft(SawyersTry);
    Kill();
    StayAway(std::chrono::hours(1));
    StartAndLoad();
    EXPECT_NEAR(SecondsLeft(SawyersTry), left, 2);
    PutWardenAt(Worker(Sawyer).SpawnPosition() - Axis::Forward);
    EXPECT_GT(LogsBroughtIn(8), 0);
    EXPECT_EQ(Countdowns(), 1);

    RunDown(SawyersTry);
    RunUntilHeOffersHire(Sawyer);
    // He makes his offer only once he is back at his own spot, not on the way there.
    EXPECT_LT(glm::distance(Worker(Sawyer).View()->Object().Position(), Worker(Sawyer).SpawnPosition()), 0.2f);
    EXPECT_EQ(Countdowns(), 0);
    EXPECT_EQ(LogsBroughtIn(8), 0);
}

TEST_F(PaidWorkersPlayTest, EveryStationsWorkerBringsGoodsInHisTryAndIsForHireAfterIt)
{
    Open();
    auto stations = Resolve<EntitySearchService>().GetEntities<ProductionStationEntity>(TargetType::ProductionStation);
    // Stations without a worker of their own have nothing to test and would break the lookups
    // below.
    std::erase_if(stations, [](const auto& station) { return !station->Config().ProductionWorker; });
    // Pins the number, so that a lookup that finds too little cannot leave the loops below with
    // nothing to check.
    ASSERT_EQ(stations.size(), 11u);
    // All at once, for some live on what others make.
    for (const auto& station : stations) {
        ProductionWorkerEntity& worker = Worker(station->Config().ProductionWorker->ID);
        worker.AppearFromTutorial(false);
        // The try is first written to the data and then shown, without going through a popup.
        worker.CommitDemoData();
        worker.BeginDemoView();
    }
    // Holds the stations that have not yet been seen with goods. One sighting is enough to strike
    // a station off, even if another worker empties it a second later.
    std::set<std::string> idle;
    for (const auto& station : stations)
        idle.insert(station->Id());
    // Stops as soon as each station has produced, and after 170 seconds at the latest. What is
    // left in the set names the stations that failed.
    for (int second = 0; second < 170 && !idle.empty(); ++second) {
        RunSeconds(1);
        for (const auto& station : stations)
            if (station->ItemStackCount() > 0)
                idle.erase(station->Id());
    }
    EXPECT_THAT(idle, testing::IsEmpty());

    // All tries are ended before the first visit, so that no worker is still delivering to a store
    // that is being emptied below.
    for (const auto& station : stations)
        RunDown("demo_worker_" + station->Config().ProductionWorker->ID, 0);
    for (const auto& station : stations) {
        const std::string& id = station->Config().ProductionWorker->ID;
        SCOPED_TRACE(id);
        // At a full store he would wait for room.
        station->AccumulatorEntity()->RemoveItem(station->AccumulatorEntity()->InputItems());
        PutWardenAt(Worker(id).SpawnPosition() - Axis::Forward);
        RunUntilHeOffersHire(id);
    }
}

TEST_F(PaidWorkersPlayTest, ASupplyWorkerStocksHisNeedsRoomInHisTryAndIsForHireAfterIt)
{
    const std::pair<std::string, NeedsRoomType> cases[] = {
        {"FirstAidStationPaidWorker", NeedsRoomType::FirstAidStation},
        {"CanteenPaidWorker", NeedsRoomType::Canteen},
    };
    Open();
    for (const auto& [id, need] : cases) {
        SCOPED_TRACE(id);
        const auto isStocked = [this, need = need] { return !Resolve<ShelvesService>().IsShelfEmpty(need); };
        Worker(id).AppearFromTutorial(false);
        AskFor(id);
        // The room must start empty, or the wait below would succeed without the worker having
        // done anything.
        ASSERT_FALSE(isStocked());
        Tap("FirstTryButton");
        RunUntil("he has stocked the room", isStocked, 90);

        RunDown("demo_worker_" + id, 0);
        PutWardenAt(Worker(id).SpawnPosition() - Axis::Forward);
        RunUntilHeOffersHire(id);
    }
}

TEST_F(PaidWorkersPlayTest, ATrialCostsGemsOrAVideoAndThenWaitsForItsCooldown)
{
    Open();
    // With his tutorial skipped he is past the free try, and his popup offers gems, a video and
    // the purchase. Passing false instead leaves him the free try.
    Worker(Sawyer).AppearFromTutorial(/*skip*/ true);
    SetBalance("Gem", 25);
    AskFor(Sawyer);
    TakePicture("trial");
    Tap("GemsButton");
    // Killed directly after the tap, so both the payment and the started trial must already be in
    // the save: 25 gems less the price of 10 leave 15, with about 300 seconds to go.
    KillAndRestart();
    EXPECT_EQ(Balance("Gem"), 15);
    EXPECT_NEAR(SecondsLeft(SawyersTry), 300, 2);

    RunDown(SawyersTry);
    PutWardenAt(Worker(Sawyer).SpawnPosition() - Axis::Forward);
    RunUntilHeOffersHire(Sawyer);
    AskFor(Sawyer);
    TakePicture("cooling");
    // During the cooldown the button is still in the popup but takes no touch.
    EXPECT_FALSE(CanvasSystem::Current().CanBeTouched(*FindObjectOrNull("GemsButton")));

    // The popup stays open while the cooldown is run down, so the next tap needs no new AskFor.
    RunDown(SawyersCooldown);
    Tap("RewardedButton");
    RunUntil("the video is over", [this] { return SecondsLeft(SawyersTry) > 0; });
    RunUntilFree();
    EXPECT_GT(LogsBroughtIn(8), 0);
    // Still the 15 from the gem trial: the video costs no gems.
    EXPECT_EQ(Balance("Gem"), 15);
}

TEST_F(PaidWorkersPlayTest, APurchaseInHisPopupIsShownByTheCameraAndHiresHimForGood)
{
    Open();
    Worker(Sawyer).AppearFromTutorial(/*skip*/ true);
    AskFor(Sawyer);
    Tap("PurchaseButton");
    RunUntil("the camera visits him", [this] { return IsCameraAway(); });
    // Checked while the camera is still with him: the offer must be gone by then, not only after
    // the visit.
    EXPECT_FALSE(OffersHire(Sawyer));
    RunUntilFree();

    EXPECT_GT(LogsBroughtIn(8), 0);
    EXPECT_FALSE(OffersHire(Sawyer));
    EXPECT_TRUE(Offers().WasOfferPurchased("worker_sawmill"));
    // The closing brace is part of the match, so the saved entry must hold the purchase and
    // nothing after it.
    EXPECT_THAT(Saved(PrefsKeys::PRODUCTION_WORKERS), HasSubstr(R"("SawmillWorker":{"IsPurchased":true})"));
    ASSERT_EQ(Events("workers_get").size(), 1u);
    EXPECT_EQ(Events("workers_get")[0].extra1, R"({"name":"SawmillWorker","place":"level","source":"iap"})");
}

TEST_F(PaidWorkersPlayTest, WhatBeginsWhileATryRunsOrEndsLeavesOneWorkerAtHisUsualPace)
{
    constexpr double Watched = 20;
    Open({Sawyer});
    // Asks the service for the try directly, without opening the popup.
    const auto beginTry = [this] {
        Resolve<ProductionWorkersService>().RequestDemoShow(Worker(Sawyer));
        RunUntilFree();
    };
    // Two runs would both deliver at each arrival.
    const auto expectOneRun = [this] {
        // Looks at every frame of the watched time, because two deliveries in one frame would be
        // lost in a sum taken at the end.
        int brought = LogsBrought(), loads = 0;
        for (int frame = 0; frame < Watched / FrameSeconds; ++frame) {
            RunFrames();
            // Puts the new total into the variable and subtracts the old one. With 4 brought
            // before and 6 now, the load is 2 and the next frame counts from 6.
            const int load = LogsBrought() - std::exchange(brought, LogsBrought());
            // A single worker brings at most 2 at an arrival, so more than that in one frame means
            // a second run. A failure leaves only this lambda, not the whole test.
            ASSERT_LE(load, 2);
            loads += load > 0;
        }
        // Without this a worker who stands still would pass the limit above.
        EXPECT_GE(loads, 2);
    };
    beginTry();

    RunDown(SawyersTry, 0);
    // The new try begins directly after the old one has run out, when the worker may still be busy
    // with his last round.
    Worker(Sawyer).CommitDemoData();
    Worker(Sawyer).BeginDemoView();
    expectOneRun();

    RunDown(SawyersTry, 0);
    Purchase("worker_sawmill");
    // Bought twice on purpose: the repeated purchase must not set a second run going beside the
    // first.
    Purchase("worker_sawmill");
    expectOneRun();
}

TEST_F(PaidWorkersPlayTest, ThePlumberIsTriedAloneAndThenWithTheCourier)
{
    Open({Plumber});
    AskFor(Plumber);
    Tap(WaitFor<ProductionWorkerOfferPopup>().PivotFreeButton());
    RunUntilFree();
    RunDown("demo_worker_WaterWorker", 20);

    Worker(Courier).AppearFromTutorial(false);
    AskFor(Courier);
    TakePicture("first");
    auto& popup = WaitFor<TwoLinkedWorkersOfferPopup>();
    // The shared popup opens in place of the courier's own offer and remembers which one it
    // replaced.
    EXPECT_EQ(popup.ReroutedFrom()->OfferID(), "worker_courier");
    Tap(popup.PivotFreeButton());
    RunUntilFree();
    // The plumber's nearly spent try is renewed along with the courier's, so both have more than
    // 170 seconds left.
    EXPECT_GT(SecondsLeft("demo_worker_WaterWorker"), 170);
    EXPECT_GT(SecondsLeft("demo_worker_CourierWorker"), 170);
    // One event is from the plumber's try alone, so the shared try adds just one more.
    EXPECT_EQ(Events("workers_trial").size(), 2u);

    // He goes by the new timer, and is offered with the courier from now on.
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "reach_CourierWorker");
    RunDown("demo_worker_WaterWorker");
    PutWardenAt(Worker(Plumber).SpawnPosition() - Axis::Forward);
    RunUntilHeOffersHire(Plumber);
    AskFor(Plumber);
    TakePicture("trial");
    EXPECT_TRUE(IsOpen(UIScreenType::TwoLinkedWorkersPopup));
}

TEST_F(PaidWorkersPlayTest, APairIsBoughtOneByOneOrAtOnce)
{
    Open({Plumber, Courier});
    AskFor(Courier);
    // The second slot stays locked until the first is bought, and tapping it only brings up the
    // message.
    TapSlot(1, "LockedRoot");
    RunSeconds(0.5);
    TakePicture("locked");
    EXPECT_EQ(TextOf("GroupWorkersUnavailableSlotMessage/Text"), "Hire the left one first");
    TapSlot(0);
    RunUntilFree();
    EXPECT_TRUE(Worker(Plumber).IsPurchased());
    // Buying him uses up his free try as well, though he never had one here.
    EXPECT_TRUE(Worker(Plumber).IsDemoUsed());
    // The offer for the pair counts as purchased only when both have been bought, one by one or
    // together.
    EXPECT_FALSE(Offers().WasOfferPurchased("workers_water_and_ice"));

    AskFor(Courier);
    TakePicture("half");
    Tap("MainSlot/PurchaseButton");
    RunUntilFree();
    EXPECT_TRUE(Offers().WasOfferPurchased("workers_water_and_ice"));
    EXPECT_EQ(Events("workers_get").size(), 2u);
    EXPECT_FALSE(OffersHire(Courier));
    // Standing away from his spot shows that he has gone to work.
    EXPECT_GT(glm::distance(Worker(Courier).View()->Object().Position(), Worker(Courier).SpawnPosition()), 0.3f);
}

TEST_F(PaidWorkersPlayTest, WhoIsBoughtBeforeHeHasAppearedGetsNoVisitAndWorksWhenHeComes)
{
    Open();
    Purchase("workers_ore_and_wire_both");
    Purchase("worker_sawmill");
    // Gives a camera visit a few frames in which it could begin before its absence is checked.
    RunFrames(5);
    EXPECT_FALSE(IsCameraAway());
    // What was bought is the offer for both at once; the pair's ordinary offer must count as
    // purchased too.
    EXPECT_TRUE(Offers().WasOfferPurchased("workers_ore_and_wire"));

    Worker(Sawyer).AppearFromTutorial(false);
    EXPECT_GT(LogsBroughtIn(8), 0);
    // A worker who is owned when he appears gets no hire tooltip at all, not merely a hidden one.
    EXPECT_EQ(Worker(Sawyer).HireTooltip(), nullptr);
}

} // namespace

} // namespace Game
