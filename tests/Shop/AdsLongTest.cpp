#include "Game/Services/Saves/TutorialSaveService.h"
#include "Support/Player/TutorialPlayer.h"
#include "Support/ShopFixture.h"

namespace Game {

using AdsLongTest = ShopFixture;

TEST_F(AdsLongTest, TheTutorialGoesOnBetweenTheChoiceTheAdsAndTheirOffer)
{
    UseAdOverlay();
    PlayTutorial();
    StartWithAdsDue(0);
    TutorialPlayer player(*this);

    const auto isThere = [this] {
        return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted("Main", "show_chapter_2");
    };
    player.PlayUntil("the second chapter has begun", isThere, 600);

    EXPECT_EQ(Events("ads_choose").size(), 1u);
    EXPECT_GE(AdsWatched(), 3);
    EXPECT_EQ(Events("offer_shown").size(), 1u);
}

} // namespace Game
