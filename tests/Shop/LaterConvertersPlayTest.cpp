/*
 * Covers the second and third popups for missing goods: rows that can be bought together, a pack
 * of gems with a pause between purchases, and an expedition offer set below the rows. The second
 * is turned on by remote config before the start, while the third needs a late chapter and a lack
 * of expedition goods, or an offer already running. Tests pass the popup they expect to Show,
 * which waits for that screen and so also checks the choice. Goods are put on sale after loading,
 * because the change is made in the loaded content.
 */
#include "Engine/Canvas/RectTransform.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

using namespace std::chrono_literals;

struct LaterConvertersPlayTest : ShopFixture {
    // The config and the ad overlay must be in place before the game loads. The pause in minutes
    // goes into the pack's cooldown.
    void StartWithVersion2(int pauseMinutes = 30)
    {
        SetRemoteConfig(fmt::format(R"({{"game_settings": {{"ResourcesGet": {{"UseResourceGetPopupV2": true,
            "ProductID": "gems_special", "Discount": 40, "BuyHardCooldownMinutes": {}}}}}}})",
                                    pauseMinutes));
        UseAdOverlay();
        StartAndLoad();
        PutAllGoodsOnSale();
    }

    /// As shipped, from the chapter on in which expedition goods are offered.
    void StartWithVersion3()
    {
        StartAndLoad();
        PutAllGoodsOnSale();
        Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "show_chapter_9");
    }

    // Asks the top screen for its own close button, since popups may lie above one another. The
    // wait covers the closing and lets a following popup open. Some screen must be open.
    void CloseTopPopup()
    {
        Tap(Resolve<UIService>().GetTopOpenedScreen().first->CloseButtonTransformOrNull()->Object());
        RunSeconds(0.7);
    }

    // This changes the loaded content and not the saves, so a test that restarts and needs it has
    // to call it again.
    void PutAllGoodsOnSale()
    {
        for (InventoryItem& item : Resolve<InventoryContent>().Items)
            item.ConvertableAfter.clear();
    }

    // The popup given here is an expectation and no request: the presenter chooses, and the wait
    // fails if it chose another.
    void Show(const Cost& lacking, UIScreenType version)
    {
        Resolve<ConverterPresenter>().ShowResourcesGet(lacking);
        RunUntilOpen(version);
    }

    // Has a lasting effect: it opens the popup with one missing plank and leaves it open, so
    // BuyPack can follow directly.
    bool ShowsPack()
    {
        RunSeconds(1.1); // its timer catches up with the first tick
        Show({{"ResPlank", 1}}, UIScreenType::ResourcesGetPopupV2);
        return FindObjectOrNull("BuyHard") != nullptr;
    }

    // Picks the pack's own reports in the order they were sent. Those from before a restart are
    // still among them.
    std::vector<std::string> PackReports() const
    {
        std::vector<std::string> names;
        for (const Lumeno::AnalyticsEvent& event : Events())
            if (event.name.starts_with("offer_") && event.extra1 == "gems_special")
                names.push_back(event.name);
        return names;
    }

    // Waits until no purchase is left unconfirmed, so that a kill right afterwards does not leave
    // one pending.
    void BuyPack()
    {
        Tap("BuyHard/BuyButton");
        RunUntil("the purchase is confirmed", [this] { return UnconfirmedPurchases() == 0; });
    }
};

TEST_F(LaterConvertersPlayTest, BuyingAllCostsWhatTheOpenRowsCost)
{
    StartWithVersion2();
    SetBalance("Gem", 200);
    Show({{"ResPlank", 13}, {"ResPillar", 4}, {"ResSheet", 3}, {"CraftTrowel", 2}}, UIScreenType::ResourcesGetPopupV2);
    RunSeconds(0.5);
    TakePicture("four rows");
    EXPECT_EQ(TextOf("BuyAllButton/Label"), "56") << "13 + 5 + 8 + 30, each rounded up";

    // The video takes 10 off the planks' 13 gems, so 56 becomes 46. Buying the last 3 planks
    // leaves 5 + 8 + 30 = 43.
    Tap("RewardedButton");
    Tap("SuccessButton");
    EXPECT_EQ(TextOf("BuyAllButton/Label"), "46");
    Tap("GemsButton");
    EXPECT_EQ(TextOf("BuyAllButton/Label"), "43");
    RunSeconds(1.5);
    TakePicture("three open");

    Tap("BuyAllButton");
    RunSeconds(0.5);
    // Of 200 gems 3 went for the planks and 43 for the three rows still open, which leaves 154.
    EXPECT_EQ(Balance("Gem"), 200 - 3 - 43);
    EXPECT_EQ(Balance("ResPlank"), 13);
    EXPECT_EQ(Balance("ResPillar"), 4);
    EXPECT_EQ(Balance("CraftTrowel"), 2);
    EXPECT_FALSE(FindObjectOrNull("NotEnoughRoot"));
    EXPECT_FALSE(FindObjectOrNull("BuyAll"));
}

TEST_F(LaterConvertersPlayTest, WhatIsTooDearForAVideoIsFoundOnTheMap)
{
    StartWithVersion2();
    // Two trowels cost 30 gems above; even a single one gets no video button.
    Show({{"CraftTrowel", 1}}, UIScreenType::ResourcesGetPopupV2);
    EXPECT_FALSE(FindObjectOrNull("RewardedButton"));
    EXPECT_FALSE(FindObjectOrNull("BuyAll")) << "There is only one row";

    Tap("FindButton");
    RunSeconds(0.3);
    // The search hides the popup and sets the camera moving towards the find.
    EXPECT_TRUE(IsHidden(Resolve<UIService>().GetScreen(UIScreenType::ResourcesGetPopupV2)->GetAnimationState()));
    EXPECT_TRUE(Resolve<LevelCameraService>().Animating());
}

TEST_F(LaterConvertersPlayTest, ThePacksPauseOutlastsARestart)
{
    StartWithVersion2(30);
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main",
                                                               Resolve<GeneralContent>().NotEnoughTooltipVisibleAfter);
    ASSERT_TRUE(ShowsPack());
    const int gems = Balance("Gem");
    TakePicture("pack");
    EXPECT_EQ(TextOf("BuyHard/BuyButton/Label"), "2.99 USD");
    // The old price is worked out from the discount of 40: 2.99 / 0.6 is 4.98.
    EXPECT_EQ(TextOf("BuyHard/OldPrice/Label"), "4.98 USD");
    BuyPack();
    EXPECT_EQ(Balance("Gem"), gems + 435);
    EXPECT_FALSE(FindObjectOrNull("BuyHard"));

    // The pause has to be saved with the purchase itself, as a kill leaves no time for an orderly
    // end. 29 minutes stay within the 30, and the 2 that follow go beyond them.
    Kill();
    StayAway(29min);
    StartAndLoad();
    EXPECT_FALSE(ShowsPack());
    // The list ends with offer_unavailable: opening the popup during the pause must not report the
    // pack as shown again.
    EXPECT_THAT(PackReports(), testing::ElementsAre("offer_available", "offer_shown", "offer_purchase_attempt",
                                                    "offer_purchase_success", "offer_unavailable"));
    Quit();
    StayAway(2min);
    StartAndLoad();
    EXPECT_TRUE(ShowsPack());
}

TEST_F(LaterConvertersPlayTest, WithANegativePauseThePackIsSoldOnce)
{
    StartWithVersion2(-1);
    ASSERT_TRUE(ShowsPack());
    BuyPack();
    Quit();
    // A pause of -1 never runs out, so even a very long absence does not bring the pack back.
    StayAway(1000h);
    StartAndLoad();
    EXPECT_FALSE(ShowsPack());
}

TEST_F(LaterConvertersPlayTest, ALackOfPlasticShowsTheOfferBelowTheRowsAndOnceOnItsOwn)
{
    StartWithVersion3();
    // Before any expedition goods are lacking, the chapter alone does not bring up the third
    // popup.
    Show({{"ResPlank", 5}}, UIScreenType::ResourcesGetPopup);
    CloseTopPopup();

    Show({{"ResPlastic", 12}, {"ResRubber", 8}, {"ResPlank", 5}, {"CraftTrowel", 1}},
         UIScreenType::ResourcesGetPopupV3);
    TakePicture("open");
    // The offer is shown inside the rows, so its own popup stays away, and the showing is reported
    // once.
    EXPECT_FALSE(IsOpen(UIScreenType::ExpeditionResourceOfferPopup));
    EXPECT_EQ(Events("offer_shown").size(), 1u);
    // The seconds are compared with their earlier text and not with a fixed one, as it is unknown
    // how many have passed while the popup opened.
    const std::string seconds = TextOf("TimerView/Counter2");
    RunSeconds(1);
    EXPECT_EQ(TextOf("TimerView/Counter1"), "29m");
    EXPECT_NE(TextOf("TimerView/Counter2"), seconds);

    // The first close brings the offer's own popup. After that, planks alone open the third popup
    // because the offer is running, and closing it leads to nothing more.
    CloseTopPopup();
    ASSERT_TRUE(IsOpen(UIScreenType::ExpeditionResourceOfferPopup));
    CloseTopPopup();
    Show({{"ResPlank", 5}}, UIScreenType::ResourcesGetPopupV3);
    CloseTopPopup();
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
}

TEST_F(LaterConvertersPlayTest, BuyingTheOfferClosesTheRowsAndItsEndLeavesThem)
{
    StartWithVersion3();
    Show({{"ResPlastic", 5}}, UIScreenType::ResourcesGetPopupV3);
    // The purchase credits the goods and closes the rows, so that the reward can be shown.
    Tap("OfferView/BuyButton");
    RunUntil("the goods are there", [this] { return Balance("ResPlastic") > 0; });
    RunUntilOpen(UIScreenType::RewardClaimPopup);
    EXPECT_FALSE(IsOpen(UIScreenType::ResourcesGetPopupV3));

    Restart();
    PutAllGoodsOnSale();
    // The next offer of the chain announces itself after the restart and must be closed before the
    // rows can be asked for.
    RunUntilOpen(UIScreenType::ExpeditionResourceOfferPopup);
    CloseTopPopup();
    Show({{"ResPlank", 5}}, UIScreenType::ResourcesGetPopupV3);
    const auto lifetime = Resolve<ExpeditionResourceOfferService>().LifetimeTimer();
    // The offer ends while the popup is open: its view goes, but the rows can still be bought
    // from.
    lifetime->SkipTimer(lifetime->RemainingTime(), false, 0);
    EXPECT_FALSE(FindObjectOrNull("OfferView"));
    EXPECT_TRUE(FindObjectOrNull("GemsButton"));
}

TEST_F(LaterConvertersPlayTest, WithVersion3OffTheOffersOwnPopupAnswersTheLack)
{
    StartWithVersion3();
    // Switched off after loading, so the choice of popup must read the flag when the lack is
    // shown.
    Resolve<ResourcesGetContent>().UseResourceGetPopupV3 = false;
    Show({{"ResPlastic", 5}}, UIScreenType::ExpeditionResourceOfferPopup);
    EXPECT_FALSE(Resolve<UIService>().HasOpenedOrQueuedScreen(UIScreenType::ResourcesGetPopup));
}

} // namespace
} // namespace Game
