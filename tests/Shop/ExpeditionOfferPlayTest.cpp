/*
 * Follows the chain of expedition goods offers from the lack that begins it to the last purchase
 * or the end of its time. The helpers bring the game to the needed chapter, report a lack straight
 * to the service or force a launch, and then read the running offer's product id and look for its
 * button on the HUD. A purchase moves the chain one offer on and opens the next popup, so the
 * tests wait for the reward to come and go before they look for it. Two tests come from the other
 * side, through the popup for missing goods.
 */
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Support/ExpeditionFixture.h"

namespace Game {

namespace {

using namespace std::chrono_literals;

constexpr UIScreenType Popup = UIScreenType::ExpeditionResourceOfferPopup;

struct ExpeditionOfferPlayTest : ExpeditionFixture {
    ExpeditionOfferPlayTest() { StartWithOpenYards(); }

    ExpeditionResourceOfferService& Offer() const { return Resolve<ExpeditionResourceOfferService>(); }
    // Gives an empty string when no offer runs, so a test can compare ids without asking for null
    // first.
    std::string Running() const { return Offer().ActiveOffer() ? Offer().ActiveOffer()->ProductID : ""; }
    bool HasButton() const { return FindObjectOrNull("ExpeditionResourceOfferHudButton") != nullptr; }

    // The step is taken from the loaded content, so the tests follow the data if the offer moves
    // to another chapter.
    void ReachItsChapter()
    {
        Resolve<TutorialSaveService>().SetTutorialSegmentCompleted(
            TutorialLines::Main, Resolve<OffersContent>().ExpeditionResourceOffer.EnableAfterTutorialStep);
    }
    // Asks the service directly for 5 of the item, with no popup for missing goods in between.
    // Whether that is a lack depends on the balance.
    void Lack(const std::string& item)
    {
        Cost cost;
        cost.Price = {{item, 5}};
        Offer().TryLaunchForCost(cost);
    }
    // Begins the chain without any lack.
    void Launch()
    {
        Offer().ForceLaunch();
        RunUntilOpen(Popup);
    }
    void Close()
    {
        Tap("CloseButton");
        RunUntilAllAreClosed();
    }
    // Skips exactly what is left, which ends the offer without playing through its lifetime.
    void RunOut()
    {
        const auto lifetime = Offer().LifetimeTimer();
        lifetime->SkipTimer(lifetime->RemainingTime(), false, 0);
    }
    /// Until the goods have been shown, and are gone again.
    void CollectPurchase()
    {
        // Two waits are needed: before the reward has opened, a wait for it to be closed would
        // succeed at once.
        player.PlayUntil(
            "the purchase is shown", [this] { return IsOpen(UIScreenType::RewardClaimPopup); }, 20);
        player.PlayUntil(
            "it is closed", [this] { return !IsOpen(UIScreenType::RewardClaimPopup); }, 20);
    }
};

} // namespace

TEST_F(ExpeditionOfferPlayTest, OnlyALackOfExpeditionGoodsLateInTheGameBeginsAChain)
{
    // Three tries that miss one condition each: rubber before the chapter, planks that are no
    // expedition goods, and plastic of which he has the 5 he needs.
    Lack("ResRubber");
    ReachItsChapter();
    Lack("ResPlank");
    SetBalance("ResPlastic", 5);
    Lack("ResPlastic");
    EXPECT_EQ(Running(), "");

    Lack("ResRubber");
    EXPECT_EQ(Running(), "expedition_goods_1");
}

TEST_F(ExpeditionOfferPlayTest, WhoLacksRubberAtABuildingSiteIsOfferedItAndBuildsWithIt)
{
    SkipTutorialThrough("produce_WaterTower_1");
    SetBalance("Dollar", 100000);
    SetBalance("ResPlastic", 50);
    SetBalance("ExpeditionCapacitor", 1);
    SetBalance("ResRubber", 0);
    SetBalance("EnergyGasoline", 0);
    PlayTutorial();
    Restart();
    // Plastic below 50 shows that the site has begun to take goods, so the player has arrived and
    // lacks just the rubber.
    player.PlayUntil(
        "only the rubber is missing", [this] { return Balance("ResPlastic") < 50; }, 60);
    // Without the finger he stays at the site, where the button to tap is.
    LiftFinger();
    RunSeconds(2);
    TakePicture("1-site");

    Tap("ConvertButton");
    RunUntilOpen(UIScreenType::ResourcesGetPopupV3);
    TakePicture("2-lack");
    // Closing the missing goods is what brings up the offer's own popup.
    Tap("CloseButton");
    RunUntilOpen(Popup);
    TakePicture("3-offer");
    Close();
    RunSeconds(0.5);
    TakePicture("4-button");

    Tap("ExpeditionResourceOfferHudButton");
    RunUntilOpen(Popup);
    Tap("BuyButton");
    CollectPurchase();
    // The next offer of the chain opens by itself once the reward has been collected.
    RunUntilOpen(Popup);
    TakePicture("5-next");
    Close();
    // The step can complete only with the rubber paid in, so it shows that the bought goods
    // reached the site.
    player.PlayUntil(
        "it is being built",
        [this] {
            return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main,
                                                                             "upgrade_Refrigerator_1_1");
        },
        30);
}

TEST_F(ExpeditionOfferPlayTest, HoweverHeLeavesTheMissingGoodsTheOfferKeepsItsButton)
{
    ReachItsChapter();
    Resolve<ConverterPresenter>().ShowResourcesGet({{"ResRubber", 5}});
    RunUntilOpen(UIScreenType::ResourcesGetPopupV3);
    // This way out passes by the close button, and the HUD button has to appear all the same.
    Resolve<UIService>().GetScreen(UIScreenType::ResourcesGetPopupV3)->InstantClose(); // as a search ends
    RunUntilAllAreClosed();
    EXPECT_TRUE(HasButton());
}

TEST_F(ExpeditionOfferPlayTest, EachPurchaseBringsTheNextAndTheLastTakesTheButtonAway)
{
    ReachItsChapter();
    Launch();
    TakePicture("popup");
    // Buying the first makes the second run, and buying that one the third, whose popup is open
    // after the loop.
    for (const char* next : {"expedition_goods_2", "expedition_goods_3"}) {
        Tap("BuyButton");
        RunUntil("it is bought", [&] { return Running() == next; });
        CollectPurchase();
        RunUntilOpen(Popup);
    }
    EXPECT_EQ(Balance("ResRubber"), 60);
    EXPECT_EQ(TextOf("DiscountText"), "-50%");

    Close();
    RunSeconds(0.5);
    TakePicture("button");
    ASSERT_TRUE(HasButton());
    // Bought without the popup, the third offer still ends the chain, and a new lack does not
    // begin it again.
    Purchase("expedition_goods_3");
    EXPECT_FALSE(HasButton());
    SetBalance("ResRubber", 0);
    Lack("ResRubber");
    EXPECT_EQ(Running(), "");
}

TEST_F(ExpeditionOfferPlayTest, ARunningOfferOutlastsTripsAndRestartsUntilItsTimeIsUp)
{
    ReachItsChapter();
    Launch();
    // The running offer must already be in the saves, as this restart follows a kill and not an
    // orderly quit.
    KillAndRestart();
    RunUntilOpen(Popup);
    GoTo();
    Tap("ExpeditionResourceOfferHudButton");
    RunUntilOpen(Popup);

    // An open popup stays when the time runs out, but once it is closed the button is gone too.
    RunOut();
    RunSeconds(1);
    EXPECT_TRUE(IsOpen(Popup));
    Close();
    EXPECT_FALSE(HasButton());
    EXPECT_EQ(Running(), "");

    Launch();
    Quit();
    // An hour outlasts the offer, yet a new lack begins nothing. After 25 hours more the pause is
    // over, and the chain starts from its first offer.
    StayAway(1h);
    StartAndLoad();
    Lack("ResRubber");
    EXPECT_EQ(Running(), "");

    Quit();
    StayAway(25h);
    StartAndLoad();
    Lack("ResRubber");
    EXPECT_EQ(Running(), "expedition_goods_1");
}

} // namespace Game
