#include "Support/MainLineFixture.h"

namespace Game {
namespace {

using FirstHourLongTest = MainLineFixture;

TEST_F(FirstHourLongTest, GivenNothingANewcomerComesHomeFromHisFirstExpedition)
{
    // By when the simulation of the plan is through each chapter. He is less clever, and has twice as long.
    constexpr std::array PlannedMinutes{3, 6, 8, 14, 24, 31};
    StartAndLoad();
    int chapter = 0;
    for (const int minutes : PlannedMinutes) {
        for (const std::string& segment : SegmentsOf(++chapter)) {
            player.PlayUntil(
                "'" + segment + "' is completed", [&] { return IsInGameplay() && IsCompleted(segment); },
                2 * minutes * 60 - player.SecondsPlayed());
        }
        RecordProperty(fmt::format("chapter_{}", chapter), static_cast<int>(player.SecondsPlayed()));
    }
}

} // namespace
} // namespace Game
