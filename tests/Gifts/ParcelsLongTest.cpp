/*
 * Checks a parcel purchase against a kill at successive frames, and the choice of a parcel in an
 * ordinary game with the shipped timing. Both tests therefore call StartAndLoad instead of
 * StartWithParcels.
 */
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"
#include "Game/Story/InstantOffers/QuestResourceAnalyzer.h"
#include "Game/World/Player/PlayerView.h"
#include "Gifts/ParcelsFixture.h"
#include "Support/Player/ScreenReading.h"
#include "Support/Player/TutorialPlayer.h"

namespace Game {
namespace {

using ParcelsLongTest = ParcelsFixture;

TEST_F(ParcelsLongTest, KilledAtAnyFrameAfterPayingThePlayerHasTheGoodsAndNotTheGems)
{
    StartAndLoad();
    bool hadLanded = false;
    // Each round kills the game one frame later than the last, beginning at 0, and ends with the
    // first round whose logs had landed before the kill.
    for (int frames = 0; !hadLanded; ++frames) {
        SCOPED_TRACE(frames);
        SetBalance("Gem", 10);
        SetBalance("ResLog", 0);
        Resolve<InstantOfferPopupService>().ShowInstantOfferPopup("ResLog", [] {});
        Tap("GemsButton");
        RunFrames(frames);
        // Read before the kill, because after the restart 25 logs are expected in either case.
        hadLanded = Balance("ResLog") == 25;

        KillAndRestart();

        ASSERT_EQ(Balance("Gem"), 0);
        ASSERT_EQ(Balance("ResLog"), 25);
    }
}

TEST_F(ParcelsLongTest, AMinuteAfterTheStartAParcelHoldsWhatTheQuestLacksAndThePlayerGetsPastIt)
{
    PlayTutorial();
    StartAndLoad();
    SkipTutorialThrough("unlock_1_2_Cell_2_1");
    SetBalance("Dollar", 200);
    SetBalance("ResScrap", 12);
    SetBalance("ResPlank", 0);
    Restart();
    TutorialPlayer player(*this);
    const auto wait = [&](double seconds) {
        const double end = Clock::GameTime() + seconds;
        RunUntil(
            "the time is over",
            [&] {
                if (SceneObject* button = ScreenReading::PopupButtonOrNull())
                    Tap(*button);
                return Clock::GameTime() >= end;
            },
            seconds + 5);
    };

    // The hammer costs 400 dollars, 10 planks and 12 scrap.
    wait(58);
    // No dynamic parcel may be there yet; three seconds later there has to be one.
    EXPECT_THAT(Parcels(), testing::ElementsAre(testing::Key("Static_ResLog"), testing::Key("Static_ResPlank")));
    wait(3);
    // Planks are covered 0 of 10, dollars 200 of 400 and scrap 12 of 12, so planks have the
    // smallest share.
    const Vector3 parcel = Parcels().at("Dynamic_ResPlank");
    EXPECT_EQ(parcel, Vector3(12, 0, 11.2f));

    StopOn(parcel);
    SetBalance("Dollar", 400);
    SetBalance("ResPlank", 10);
    const int gems = Balance("Gem");
    player.PlayUntil(
        "he has the hammer",
        [&] { return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted("Main", "upgrade_Hammer_4"); }, 120);
    // The count was taken with the popup open, so getting past it by paying gems would fail here.
    EXPECT_GE(Balance("Gem"), gems);
}

} // namespace
} // namespace Game
