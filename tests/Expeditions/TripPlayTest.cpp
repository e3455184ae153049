/*
 * Plays a trip from the truck's tooltip to the report on the way out: the popup, the fuel, the
 * flight, the dump with its gas and rubble, and the haul. Most tests start as a traveller, set the
 * balances they need and go through the real buttons, while GoTo and GoHome shorten what a test
 * isn't about. Fuel, gems, rewards and the dump are saved at different moments, so many tests kill
 * the game between two steps and look at what the next start finds. Balances are checked as exact
 * sums, which shows both a loss and a double payment.
 */
#include "Engine/Canvas/CanvasSystem.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionResourceCell.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Destruction/FlamethrowerGasAmountTooltip.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/ExpeditionFixture.h"

namespace Game {

namespace {

using testing::HasSubstr;

// A paid trip takes 10 of it, as the steps from 30 to 20 below show.
constexpr const char* Fuel = "EnergyGasoline";

struct TripPlayTest : ExpeditionFixture {
    // Goes through the button on the HUD, so it works only while the expeditions feature is on.
    void OpenEnterPopup()
    {
        Tap("MapButton/MapButton");
        RunUntilOpen(UIScreenType::ExpeditionEnterPopup);
    }
    // Counts the cells in the whole scene, so it serves the popup at the truck and the one at the
    // exit alike, provided that only one of them is open.
    size_t Cells() const { return Scene::Current().FindComponents<ExpeditionResourceCell>().size(); }
    ExpeditionCarEntity& Car() const
    {
        return Resolve<EntitySearchService>().GetEntity<ExpeditionCarEntity>(TargetType::ExpeditionCar, Truck);
    }
};

} // namespace

TEST_F(TripPlayTest, BothTooltipsOfTheTruckOpenOnEverySide)
{
    StartWithOpenYards();
    Resolve<UpgradesService>().UnlockStageByTutorial({Truck, 0});
    const auto isOpenAllRound = [this](const std::function<bool()>& isOpen, std::string_view picture) {
        for (const Vector3& side :
             {Vector3(-2.5f, 0, 0), Vector3(0, 0, 1.5f), Vector3(2.5f, 0, 1), Vector3(0, 0, -1.5f)}) {
            // He steps away before each side and the tooltip has to close. Without this, one that
            // stayed open from the side before would pass for all the others.
            PutWardenAt({12, 0, -11});
            EXPECT_FALSE(isOpen());
            PutWardenAt(TruckPlace + side);
            EXPECT_TRUE(isOpen()) << side.x << ", " << side.z;
        }
        TakePicture(picture);
    };
    isOpenAllRound([this] { return FindOrNull<KeyUpgradeTooltip>() != nullptr; }, "wreck");
    // The wreck offers its repair only, and the tooltip for travelling stays hidden until the
    // stage is 1.
    EXPECT_TRUE(IsHidden(Car().GoTooltip().GetAnimationState()));

    Car().Stages().SetStageIndex(1);
    isOpenAllRound([this] { return IsShown(Car().GoTooltip().GetAnimationState()); }, "whole");
    EXPECT_TRUE(Resolve<IAudioService>().IsSoundPlaying("ExpeditionVehicleIdle"));

    Restart();
    RunSeconds(1);
    // Loading a truck that is already repaired must not report the unlocking a second time.
    EXPECT_EQ(Events("expedition_unlock").size(), 1u);
}

TEST_F(TripPlayTest, TheTruckForgetsWhoLeavesItDuringALesson)
{
    StartAsTraveller();
    const Vector3 ring = TruckPlace + Vector3(3, 0, -1);
    // While a lesson blocks the popups, the truck's popup waits in the queue instead of opening.
    // That makes it possible to ask whether it is still waiting after he has walked off.
    Resolve<BlockerService>().Block(Blocker::Tutorial, "a lesson");
    PutWardenAt(ring + Vector3(0, 0, 4));
    WalkTo(ring);
    RunSeconds(1);
    EXPECT_TRUE(Resolve<UIService>().HasQueuedScreen(UIScreenType::ExpeditionEnterPopup));

    WalkTo(ring + Vector3(0, 0, 4));
    EXPECT_FALSE(Resolve<UIService>().HasQueuedScreen(UIScreenType::ExpeditionEnterPopup));
}

TEST_F(TripPlayTest, TheFirstTripIsFreeAndCannotBeDeclined)
{
    StartAsTraveller();
    // Puts him back to the time before the first trip. The restart is needed for the HUD and the
    // truck to be set up without the feature.
    Resolve<FeaturesService>().DisableFeature(FeatureType::Expeditions);
    Restart();
    EXPECT_FALSE(FindObjectOrNull("MapButton/MapButton"));

    PutWardenAt({15, 0, -9});
    WalkTo({15, 0, -7});
    RunUntilOpen(UIScreenType::ExpeditionEnterPopup);
    TakePicture("popup");
    EXPECT_FALSE(FindObjectOrNull("CloseButton") || FindObjectOrNull("GoButton") || FindObjectOrNull("RefillOptions"));
    Tap("FreeGoButton");
    RunUntilLevel("Expedition_1");
    // The first trip costs nothing, and it is also the only one here that keeps interstitials
    // away. The second one takes 10 and lifts that block.
    EXPECT_EQ(Balance(Fuel), 30);
    EXPECT_TRUE(Resolve<BlockerService>().IsBlockedBy(Blocker::Interstitial, "ExpeditionEntry"));

    GoHome();
    Resolve<FeaturesService>().EnableFeature(FeatureType::Expeditions);
    OpenEnterPopup();
    Tap("GoButton");
    RunUntilLevel("Expedition_2");
    EXPECT_EQ(Balance(Fuel), 20);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlockedBy(Blocker::Interstitial, "ExpeditionEntry"));
    // The free trip counts too.
    EXPECT_EQ(Resolve<ExpeditionGlobalSaveService>().EnterCount(), 2);
}

TEST_F(TripPlayTest, FuelIsBoughtAtOnceAndPaidOnlyWithTheTrip)
{
    StartAsTraveller();
    SetBalance(Fuel, 4);
    SetBalance("Gem", 100);
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    OpenEnterPopup();
    EXPECT_EQ(Cells(), 6u) << "The part, logs, scrap, fabric, plastic and gems: no ashes, and nothing too hard";
    Tap("GoButton");
    RunSeconds(0.5);
    TakePicture("short");
    EXPECT_TRUE(FindObjectOrNull("NotEnoughFuelFloatingText"));

    Tap("GemsButton");
    KillAndRestart();
    // 4 + 10 = 14, although the game was killed right after the tap: what was bought has to be
    // saved with the purchase.
    EXPECT_EQ(Balance(Fuel), 14);
    EXPECT_LT(Balance("Gem"), 100);

    OpenEnterPopup();
    Tap("GoButton");
    RunSeconds(0.4);
    TakePicture("paying");
    // The bar already shows 14 - 10 = 4 during the flight, but the balance hasn't been touched
    // yet. A kill at this moment therefore leaves him at home with all 14.
    EXPECT_EQ(TextOf("FuelBar/Label"), "4/30");
    KillAndRestart();
    EXPECT_EQ(Level().Id, "Prison_1");
    EXPECT_EQ(Balance(Fuel), 14);
}

TEST_F(TripPlayTest, AFlightThatIsBrokenOffTakesNoFuelAndFreesHim)
{
    StartAsTraveller();
    SetBalance(Fuel, 30);
    OpenEnterPopup();
    Tap("GoButton");
    ASSERT_TRUE(Resolve<BlockerService>().IsBlocked(Blocker::Cinematic));

    FindOrNull<ExpeditionsEnterPopup>()->Close(false);
    // Time enough for a flight that had not really stopped to take the fuel or to change the
    // level.
    RunSeconds(3);
    EXPECT_EQ(Level().Id, "Prison_1");
    EXPECT_EQ(Balance(Fuel), 30);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Cinematic));
    EXPECT_TRUE(CanSteer());
}

TEST_F(TripPlayTest, KilledInTheFrameThatTakesTheFuelHeFindsAFreshDump)
{
    StartAsTraveller();
    GoTo();
    // Leaves traces in the save of the second level, an almost empty tank and a doubled reward,
    // which must not reach the next dump.
    Gas().UpdateGasAmount(1);
    SceneSave().SetRewardWasDoubled(true);
    GoHome();

    SetBalance(Fuel, 30);
    OpenEnterPopup();
    Tap("GoButton");
    // Stops in the first frame in which the fuel is gone. The new level, the count of trips and
    // the emptied save have to be stored together with the payment, or the kill would leave him
    // without fuel and still at home, or in a dump with the old state.
    RunUntil("the fuel is taken", [this] { return Balance(Fuel) < 30; });
    KillAndRestart();
    EXPECT_EQ(Balance(Fuel), 20);
    ASSERT_EQ(Level().Id, "Expedition_3");
    EXPECT_EQ(Resolve<ExpeditionGlobalSaveService>().EnterCount(), 2);
    EXPECT_EQ(Gas().GasAmount(), Gas().GasMaxAmount());
    EXPECT_FALSE(SceneSave().GetRewardWasDoubled());
}

TEST_F(TripPlayTest, TheHaulIsDoubledOnceAndReportedWhenHeLeaves)
{
    StartAsTraveller();
    SetBalance("Gem", 40);
    GoTo("Expedition_2");
    WalkIntoExit();
    TakePicture("nothing");
    // There is nothing to double yet, so the offer is missing.
    EXPECT_FALSE(FindObjectOrNull("GemButton"));
    Tap("StayButton");

    Break("ScrapHeap", 2);
    Break("Sofa");
    Break("Chest");
    RunSeconds(3);
    WalkIntoExit();
    TakePicture("haul");
    EXPECT_EQ(Cells(), 2u) << "Gems are not doubled";
    Tap("GemButton");
    RunSeconds(1);
    TakePicture("doubled");
    KillAndRestart();

    EXPECT_EQ(Balance("ResScrap"), 32);
    // He had 40, the chest gave 10 and the doubling cost 15, which leaves 35.
    EXPECT_EQ(Balance("Gem"), 40 + 10 - 15);
    WalkIntoExit();
    EXPECT_FALSE(FindObjectOrNull("GemButton"));
    Tap("ExitButton");
    RunUntilLevel("Prison_1");
    // The doubled haul is his from the moment he paid, so leaving must not add it again.
    EXPECT_EQ(Balance("ResScrap"), 32);

    EXPECT_EQ(Events("expedition_start").size(), 1u);
    EXPECT_EQ(Events("expedition_chest").size(), 1u);
    // An assertion that stops the test, because the next line takes the first event.
    ASSERT_EQ(Events("expedition_end").size(), 1u);
    const std::string report = Events("expedition_end")[0].extra1;
    EXPECT_THAT(report, HasSubstr(R"("name":"Dump","id":"Expedition_2","chests":1)"));
    EXPECT_THAT(report, HasSubstr(R"("is_double":1)"));
}

TEST_F(TripPlayTest, ARestartKeepsTheDumpAndANewTripFindsItWhole)
{
    StartAsTraveller();
    GoTo();
    const size_t whole = StandingRubble().size();
    Break("Thorns", 3);
    Gas().UpdateGasAmount(40);

    KillAndRestart();
    EXPECT_EQ(Level().Id, "Expedition_2");
    EXPECT_EQ(StandingRubble().size(), whole - 3);
    EXPECT_EQ(Gas().GasAmount(), 40);

    GoHome();
    // The level is named, since a plain GoTo would lead on to the next one. The same dump must be
    // whole again and its tank full.
    GoTo("Expedition_2");
    EXPECT_EQ(StandingRubble().size(), whole);
    EXPECT_EQ(Gas().GasAmount(), 100);
}

TEST_F(TripPlayTest, TheGasStationFillsTheTankAlsoAfterABoosterThatHeCameWith)
{
    StartAsTraveller();
    Resolve<FeaturesService>().EnableFeature(FeatureType::FlamethrowerBooster);
    GoTo("Expedition_2");
    Gas().UpdateGasAmount(0);
    Resolve<FlamethrowerBoosterService>().StartBooster(6);
    Restart();
    PutWardenAt(GasRing());
    // The tank is at 0, but the booster is running, and as long as it does the station has nothing
    // to fill.
    EXPECT_EQ(TextOf("ProgressText"), "Full");
    TakePicture("full");

    // He doesn't move when the booster ends. The filling has to begin by itself for someone who is
    // already in the ring, and it must count as one refuel.
    RunUntil("the booster ends", [this] { return !Resolve<FlamethrowerBoosterService>().IsBoosterActive(); });
    RunSeconds(1);
    TakePicture("filling");
    EXPECT_TRUE(Resolve<IAudioService>().IsSoundPlaying("FlamethrowerFillLoop"));
    RunSeconds(3);
    EXPECT_EQ(Gas().GasAmount(), 100);
    EXPECT_FALSE(Resolve<IAudioService>().IsSoundPlaying("FlamethrowerFillLoop"));
    EXPECT_EQ(SceneSave().GetRefuelCount(), 1);
    EXPECT_EQ(Events("flame_refuel").size(), 1u);
}

TEST_F(TripPlayTest, AnEmptyTankBringsOutTheBoostersStand)
{
    StartAsTraveller();
    Resolve<FeaturesService>().EnableFeature(FeatureType::FlamethrowerBooster);
    GoTo();
    const Vector3 stand = Level().Zones.at(0).BoosterPlaces.at(0).Position;
    PutWardenAt(stand);
    EXPECT_FALSE(IsOpen(UIScreenType::ToolBoosterPopup));

    // Three units beside the ring, so that the station doesn't fill the tank he is about to empty.
    PutWardenAt(GasRing() + Vector3(3, 0, 0));
    Gas().UpdateGasAmount(0);
    RunSeconds(1);
    TakePicture("stand");
    PutWardenAt(stand);
    EXPECT_TRUE(IsOpen(UIScreenType::ToolBoosterPopup));
}

TEST_F(TripPlayTest, TheFlamesBoosterIsOfferedOnlyInADumpAndNoMoreOnceItIsHisForEver)
{
    constexpr const char* Button = "FlamethrowerButtonHudBoosterGet";
    StartAsTraveller();
    Resolve<FeaturesService>().EnableFeature(FeatureType::FlamethrowerBooster);
    // The offer depends on the remote config, and the restart makes the game load with it.
    SetRemoteConfig(R"({"game_settings": {"OffersAvailability": {"booster_flamethrower": true}}})");
    Restart();
    EXPECT_FALSE(FindObjectOrNull(Button));

    GoTo();
    Gas().UpdateGasAmount(0);
    PutWardenAt(BeforeThorns());
    TakePicture("1-empty");
    EXPECT_TRUE(FindOrNull<FlamethrowerGasAmountTooltip>());
    Tap(Button);
    RunUntilOpen(UIScreenType::ToolBoosterPopup);
    TakePicture("2-popup");
    Tap("BannerButton");
    RunUntilOpen(UIScreenType::ToolBoosterOfferPopup);
    TakePicture("3-offer");
    Tap("BuyButton");
    player.PlayUntil(
        "it is his", [this] { return Resolve<FlamethrowerBoosterService>().IsBoosterActive(); }, 30);
    RunUntilAllAreClosed();
    PutWardenAt(BeforeThorns() + Vector3(4, 0, 0));
    Steer(Axis::Forward);
    // The tank was emptied before and never filled, so ashes can come only from the booster.
    RunUntil("he burns without gas", [this] { return Balance("ResAshes") > 0; });
    LiftFinger();
    TakePicture("4-for-ever");
    EXPECT_FALSE(FindObjectOrNull(Button) || FindOrNull<FlamethrowerGasAmountTooltip>());

    Restart();
    // The booster must survive a restart, and with it the gas, though the tank is still as he left
    // it.
    EXPECT_TRUE(Gas().HasGas());
    EXPECT_FALSE(FindObjectOrNull(Button));
}

TEST_F(TripPlayTest, APartWhoseQuestBeginsInTheDumpLiesThere)
{
    StartAndLoad();
    SkipTutorialThrough("unlock_1_3_Cell_2_2");
    // He is in the dump before the tutorial is turned on, so the quest starts there and the part
    // has to appear in a level that is already chosen.
    GoTo();
    PlayTutorial();
    Restart();
    RunSeconds(1);
    PutWardenAt(PartPlace());
    EXPECT_EQ(Balance("ExpeditionManometr"), 1);
}

TEST_F(TripPlayTest, APartThatHeHasFoundDoesNotLieThereAgain)
{
    StartAsTraveller();
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    GoTo();
    // The second visit comes after a kill. If the part lay there again, the balance would be 2.
    for (int visit = 0; visit < 2; ++visit) {
        PutWardenAt(PartPlace());
        RunSeconds(1);
        KillAndRestart();
    }
    EXPECT_EQ(Balance("ExpeditionBolt"), 1);
}

} // namespace Game
