/*
 * Plays interstitial ads through the running game: a test makes an ad due, offers a moment for it,
 * then taps through what opens and checks what was watched, bought or held back. The ad overlay is
 * installed before the game starts, and finding it in the scene is how the tests know that an ad
 * is playing. The number passed to StartWithAdsDue counts as ads already watched: from 0 the
 * player is first given a choice, from 1 the ad opens directly.
 */
#include "Engine/Storage/Preferences.h"
#include "Game/Base/BlockerService.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Ads/EditorAdOverlay.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

class AdsPlayTest : public ShopFixture {
public:
    AdsPlayTest() { UseAdOverlay(); }

    bool IsAdShown() const { return FindOrNull<EditorAdOverlay>() != nullptr; }

    // Leaves the choice popup open with the ad still waiting behind it, so the caller's next tap
    // decides which way it goes.
    void OpenTheChoice()
    {
        StartWithAdsDue(0);
        OfferMomentForAd();
        RunUntilOpen(UIScreenType::NoAdsChoosePopup);
        EXPECT_FALSE(IsAdShown());
    }
};

TEST_F(AdsPlayTest, AfterHalfAnHourThePlayerIsAskedOnceAndThenSeesTheAd)
{
    StartWithAdsDue(0);
    // 1795 saved seconds lie five short of half an hour, so the first moment passes unused and the
    // one after RunSeconds(5) counts.
    EditPreferences([](Preferences& saves) {
        saves.SetString(PrefsKeys::DISABLE_INTERSTITIAL, R"({"TotalSecondsSinceFirstLaunch": 1795})");
    });
    StartAndLoad();
    OfferMomentForAd();
    RunSeconds(5);
    EXPECT_TRUE(Events("interstitial_offer").empty());

    OfferMomentForAd();
    RunUntilOpen(UIScreenType::NoAdsChoosePopup);
    TakePicture("choice");
    Tap("AdsButton");
    WaitFor<EditorAdOverlay>(1);
    TakePicture("ad");
    EXPECT_EQ(TextOf("Area/Place"), "ad_interstitial_cell_cleaned");
    // The ad stops the game's time and the steering; closing it must set the scale back to 1.
    EXPECT_EQ(Clock::TimeScale(), 0);
    EXPECT_FALSE(CanSteer());

    Tap("Buttons/CloseButton");
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_EQ(AdsWatched(), 1);
    OfferMomentForAd();
    EXPECT_FALSE(IsAdShown()) << "The SDK's pause has begun";
    TakePicture("hud");
    EXPECT_TRUE(FindObjectOrNull("NoAdsHUDButton"));

    // A restart ends the pause, and this time the ad opens without the choice.
    Restart();
    OfferMomentForAd();
    EXPECT_TRUE(IsAdShown());
}

TEST_F(AdsPlayTest, WhoChoosesToPaySeesNoAd)
{
    OpenTheChoice();
    Tap("NoAdsButton");
    RunUntilOpen(UIScreenType::NoAdsPopup);
    TakePicture("offer");
    Tap("BuyButton");
    RunUntilOpen(UIScreenType::RewardClaimPopup);
    TakePicture("reward");
    Tap("ClaimButton");
    RunSeconds(1);

    EXPECT_EQ(Balance("NoAds"), 1);
    EXPECT_EQ(AdsWatched(), 0);
    EXPECT_FALSE(IsAdShown());
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Dispatcher));
}

TEST_F(AdsPlayTest, AnOfferThatABlockerHoldsBackComesLaterAndTheAdAfterIt)
{
    OpenTheChoice();
    // The tap is taken while the blocker stands, but the popup it asks for has to wait.
    Resolve<BlockerService>().Block(Blocker::Cinematic, "test");
    Tap("NoAdsButton");
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::NoAdsPopup));

    Resolve<BlockerService>().Unblock(Blocker::Cinematic, "test");
    RunUntilOpen(UIScreenType::NoAdsPopup);
    EXPECT_FALSE(IsAdShown());
    // Declining the offer lets the waiting ad follow, so the second tap closes the ad itself.
    Tap("Panel/CloseButton");
    Tap("Buttons/CloseButton");
    RunSeconds(0.5);
    EXPECT_EQ(AdsWatched(), 1);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Dispatcher));
}

TEST_F(AdsPlayTest, NoAdBreaksIntoAVideoOrFollowsItAtOnce)
{
    StartWithAdsDue(1);
    // The task is kept to read its result after the tap; 7 comes back as param1 of the report.
    const Task<bool> video = Resolve<AdsManagerService>().ShowRewardedAsync({"place", "reported", 7}, {});
    OfferMomentForAd();
    TakePicture("video");
    Tap("SuccessButton");
    EXPECT_TRUE(video.Result());
    EXPECT_EQ(Events("rewarded_offer_get").at(0).param1, 7);

    OfferMomentForAd();
    EXPECT_FALSE(IsAdShown());
    RunSeconds(5);
    OfferMomentForAd();
    EXPECT_TRUE(IsAdShown());
}

TEST_F(AdsPlayTest, ThePauseAfterAPurchaseHoldsAcrossASwitchOfModes)
{
    StartWithAdsDue(1);
    Purchase("gems_1");

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    EXPECT_TRUE(Events("interstitial_offer").empty());
    EXPECT_FALSE(IsAdShown());
}

TEST_F(AdsPlayTest, EveryThirdAdBringsTheOfferAtMostOnceADay)
{
    StartWithAdsDue(2);
    // Five seconds outlast the pause between ads, and the last half second gives an offer time to
    // open.
    const auto watchAnAd = [this] {
        RunSeconds(5);
        OfferMomentForAd();
        Tap("Buttons/CloseButton");
        RunSeconds(0.5);
    };
    watchAnAd();
    ASSERT_TRUE(IsOpen(UIScreenType::NoAdsPopup));
    Tap("Panel/CloseButton");
    // The sixth ad is again a third one, so just the daily limit keeps the popup away.
    for (int ad = 4; ad <= 6; ++ad)
        watchAnAd();
    EXPECT_FALSE(IsOpen(UIScreenType::NoAdsPopup));

    Quit();
    StayAway(std::chrono::hours(24));
    StartAndLoad();
    RunUntilOpen(UIScreenType::NoAdsPopup);
}

} // namespace

} // namespace Game
