#include "Game/Services/Modes/GameModeService.h"
#include "Support/MainLineFixture.h"
#include "Support/Player/ScreenReading.h"

namespace Game {
namespace {

/// With the chapter.
struct TutorialAwayLongTest : MainLineFixture, testing::WithParamInterface<int> {};

TEST_P(TutorialAwayLongTest, ThePlayerCanLeaveForAnExpeditionAtEverySegment)
{
    StartAtChapter(GetParam());
    for (const std::string& segment : SegmentsOf(GetParam())) {
        SCOPED_TRACE(segment);
        Resolve<GameModeService>().SwitchToExpedition();
        RunUntilGameplay();
        ASSERT_EQ(Resolve<GameModeService>().GameMode(), GameMode::Expeditions);
        RunSeconds(4);
        Resolve<GameModeService>().SwitchToLevel();
        RunUntilGameplay();
        RunSeconds(0.5);

        for (const LogMessage& message : log.Messages())
            EXPECT_NE(message.level, LogLevel::Error) << message.text;
        log.Take("");
        SkipTutorialThrough(segment);
    }
}

using FirstTripLongTest = MainLineFixture;

TEST_F(FirstTripLongTest, WhoGoesHomeTooEarlyIsLedBackToTheTruck)
{
    StartAtChapter(6);
    SkipTutorialThrough("unlock_ExpeditionCar_1");
    Restart();
    const auto isAway = [&] { return IsInGameplay() && ScreenReading::IsOnExpedition(); };
    player.PlayUntil("he has driven off", isAway, 120);
    player.PlayFor(1);
    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
    RunSeconds(5); // he misses the camera's glance at the truck
    player.PlayUntil("he has driven off again", isAway, 60);
}

INSTANTIATE_TEST_SUITE_P(Chapter, TutorialAwayLongTest, testing::Range(1, MainLineFixture::Chapters + 1),
                         testing::PrintToStringParamName());

} // namespace
} // namespace Game
