#include "Game/Services/Modes/GameModeService.h"
#include "Support/TutorialFixture.h"

namespace Game {
namespace {

constexpr size_t Stretches = 6;

/// Which stretch of the line.
struct TutorialAwayLongTest : TutorialFixture, testing::WithParamInterface<size_t> {};

TEST_P(TutorialAwayLongTest, ThePlayerCanLeaveForAnExpeditionAtEverySegment)
{
    StartAndLoad();
    const std::vector<std::string> segments = OpenSegments();
    const size_t first = segments.size() * GetParam() / Stretches, end = segments.size() * (GetParam() + 1) / Stretches;
    if (first > 0)
        SkipTutorialThrough(segments[first - 1]);

    for (size_t place = first; place < end; ++place) {
        const std::string& segment = segments[place];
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

INSTANTIATE_TEST_SUITE_P(Line, TutorialAwayLongTest, testing::Range<size_t>(0, Stretches));

} // namespace
} // namespace Game
