#include "Game/Services/Modes/GameModeService.h"
#include "Support/TutorialFixture.h"

namespace Game {
namespace {

using TutorialAwayLongTest = TutorialFixture;

TEST_F(TutorialAwayLongTest, ThePlayerCanLeaveForAnExpeditionAtEverySegment)
{
    StartAndLoad();
    for (const std::string& segment : OpenSegments()) {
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

} // namespace
} // namespace Game
