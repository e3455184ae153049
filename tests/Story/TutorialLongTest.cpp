#include "Game/Base/BlockerService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Support/MainLineFixture.h"

#include <random>

namespace Game {
namespace {

/// With the seed of the moments.
struct TutorialLongTest : MainLineFixture, testing::WithParamInterface<unsigned> {};

} // namespace

TEST_P(TutorialLongTest, KilledAtFiftyMomentsThePlayerAlwaysFindsHisWayOn)
{
    constexpr size_t Kills = 50;
    std::mt19937 random(GetParam());

    // The kills are dealt out among the segments, so that the short ones get their share.
    StartAndLoad();
    const size_t all = OpenSegments().size();
    std::vector<std::string> segments = OpenSegments();
    segments.erase(std::ranges::find(segments, EndOfOpening) + 1, segments.end());
    std::vector<size_t> places(Kills);
    std::ranges::generate(places, [&] { return random() % segments.size(); });
    std::ranges::sort(places);

    for (const size_t place : places) {
        SCOPED_TRACE(segments[place]);
        if (OpenSegments().size() > all - place)
            PlayThrough(segments[place - 1]);
        player.PlayFor(std::uniform_real_distribution(0.0, 6.0)(random));

        const size_t open = OpenSegments().size();
        KillAndRestart();
        ASSERT_LE(OpenSegments().size(), open);

        // The stick gets no others, and the workbench and the first hammer need them all.
        const auto& saves = Resolve<TutorialSaveService>();
        if (saves.IsTutorialSegmentCompleted(TutorialLines::Main, "clear_1_1_Shower") &&
            !saves.IsTutorialSegmentCompleted(TutorialLines::Main, "unlock_1_Washingmachine_2")) {
            ASSERT_EQ(Resolve<InventoryService>().GetBalance("ResLog"), 8);
        }
    }
    if (!IsCompleted(EndOfOpening))
        PlayThrough(EndOfOpening);

    EXPECT_GE(Resolve<LevelUpService>().Level(), 2);
    player.PlayFor(10);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
    // The camera may just be showing him what comes next.
    player.PlayUntil(
        "he can steer", [this] { return CanSteer(); }, 5);
}

INSTANTIATE_TEST_SUITE_P(Seeds, TutorialLongTest, testing::Range(1u, 5u));

} // namespace Game
