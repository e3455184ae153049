#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/OfferConditionsChecker.h"
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"
#include "Game/Prison/Workers/Offers/WorkersForHire.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Timers/TimerService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;

/// Every worker and every crew at once.
struct FakeStaff final : IWorkersForHire, IWorkerForHire, ICrewsForHire, ICrewForHire {
    const IWorkerForHire* WorkerOrNull(const std::string&) const override { return this; }
    void RequestDemoShow(const std::string& workerId) override { tried.push_back(workerId); }
    bool IsDemoAvailable() const override { return tried.empty(); }
    bool IsDemoUsed() const override { return !tried.empty(); }
    std::shared_ptr<GameTimer> TrialCooldownTimer() const override { return cooldown; }

    const ICrewForHire* CrewOrNull(const std::string&) const override { return this; }
    bool CanUpgradeWorkers() const override { return !isCrewComplete; }
    const Subject<>& OnLevelUpdated() const override { return levelUpdated; }

    std::vector<std::string> tried;
    std::shared_ptr<GameTimer> cooldown;
    bool isCrewComplete = false;
    Subject<> levelUpdated;
};

class WorkerOffersPlayTest : public ShopFixture {
public:
    WorkerOffersPlayTest()
    {
        extras.mode = [staff = staff](ContainerBuilder& builder) {
            builder.Instance<IWorkersForHire, ICrewsForHire>(staff);
        };
    }

    OfferService& Offers() const { return Resolve<OfferService>(); }

    ProductionWorkerOfferPopup& Open(std::string_view offerId)
    {
        RunUntilAllAreClosed();
        Offers().ForceShowOffer(offerId, true, OfferSource::ProductionWorkerTooltip);
        RunUntilOpen(UIScreenType::ProductionWorkerOfferPopup);
        return WaitFor<ProductionWorkerOfferPopup>();
    }

    const std::shared_ptr<FakeStaff> staff = std::make_shared<FakeStaff>();
};

TEST_F(WorkerOffersPlayTest, TheFirstTryIsFreeAndLaterOnesWaitForTheirCooldown)
{
    StartAndLoad();
    SetBalance("Gem", 10);
    const auto group =
        FromJson<OfferConditionsGroup>(R"({"Conditions": [{"$type": "ProductionWorkerDemoUsedCondition"}]})", "");
    const auto wasTried = Make<OfferConditionsChecker>("", group);

    ProductionWorkerOfferPopup& first = Open("worker_sawmill");
    TakePicture("first");
    EXPECT_FALSE(FindObjectOrNull("PurchaseButton"));
    EXPECT_FALSE(wasTried->IsConditionFulfilled());
    Tap(first.PivotFreeButton());
    EXPECT_TRUE(wasTried->IsConditionFulfilled());

    staff->cooldown = Resolve<TimerService>().CreateTimer("cooldown", 3, TimerMode::Gameplay);
    Open("worker_sawmill");
    TakePicture("cooling");
    EXPECT_FALSE(CanvasSystem::Current().CanBeTouched(*FindObjectOrNull("GemsButton")));
    EXPECT_TRUE(Events("rewarded_offer").empty());
    RunSeconds(3);
    TakePicture("trial");
    Tap("GemsButton");
    EXPECT_EQ(Balance("Gem"), 0);
    EXPECT_EQ(Events("rewarded_offer").size(), 1u);

    Open("worker_sawmill");
    Tap("RewardedButton");
    RunUntilAllAreClosed();
    EXPECT_THAT(staff->tried, ElementsAre("SawmillWorker", "SawmillWorker", "SawmillWorker"));
}

TEST_F(WorkerOffersPlayTest, ThePlumberIsOfferedAloneUntilTheCourierHasCome)
{
    StartAndLoad();
    // Any popup will do for the pair.
    for (const auto& offer : Resolve<OffersContent>().Offers)
        if (offer->OfferID() == "worker_plumber")
            offer->Reroutes.at(0).TargetOfferId = "worker_chef";

    EXPECT_EQ(Open("worker_plumber").ReroutedFrom(), nullptr);
    Tap("Panel/CloseButton");
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "reach_CourierWorker");
    const ProductionWorkerOfferPopup& popup = Open("worker_plumber");
    EXPECT_EQ(popup.OfferId(), "worker_chef");
    EXPECT_EQ(popup.ReroutedFrom()->OfferID(), "worker_plumber");
}

TEST_F(WorkerOffersPlayTest, AnOfferIsUsedUpWhenAllItsWorkersAreHired)
{
    EditPreferences([](Preferences& saves) {
        saves.SetString(PrefsKeys::PRODUCTION_WORKERS, R"({"WorkerTypes": {"WaterWorker": {"IsPurchased": true},
            "MinePaidWorker": {"IsPurchased": true}, "CopperWirePaidWorker": {"IsPurchased": true}}})");
    });
    StartAndLoad();
    EXPECT_TRUE(Offers().WasOfferPurchased("worker_plumber"));
    EXPECT_FALSE(Offers().WasOfferPurchased("workers_water_and_ice"));
    EXPECT_TRUE(Offers().WasOfferPurchased("workers_ore_and_wire"));

    Resolve<FeaturesService>().EnableFeature(FeatureType::CleanerWorkers);
    Purchase("crew_cleaner_2");
    EXPECT_EQ(Events("offer_purchase_success").at(0).tag, "crew_cleaner");
    staff->levelUpdated.Emit();
    EXPECT_TRUE(Offers().IsOfferAvailable("crew_cleaner"));
    staff->isCrewComplete = true;
    staff->levelUpdated.Emit();
    EXPECT_FALSE(Offers().IsOfferAvailable("crew_cleaner"));
}

} // namespace

} // namespace Game
