#include "Support/MainLineFixture.h"

namespace Game {
namespace {

class TutorialSkipLongTest : public MainLineFixture {
protected:
    /// Plays the opening, and gives the facts after each segment.
    std::vector<std::pair<std::string, Facts>> PlayAndTakeNotes()
    {
        std::vector<std::pair<std::string, Facts>> notes;
        notes.emplace_back(OpenSegments().front(), Facts());
        const Owned<BaseDisposable> listener = Make<BaseDisposable>();
        Resolve<TutorialSaveService>().OnTutorialSegmentStarted().Subscribe(*listener, [&](const std::string& id) {
            if (id == notes.back().first)
                return;
            notes.back().second = LastingFacts();
            notes.emplace_back(id, Facts());
        });

        PlayThrough(EndOfOpening);
        if (notes.back().first == EndOfOpening)
            notes.back().second = LastingFacts();
        else
            notes.pop_back(); // the next has only begun
        return notes;
    }
};

TEST_F(TutorialSkipLongTest, SkippingToASegmentLeavesWhatPlayingThereDoes)
{
    StartAndLoad();
    const auto played = PlayAndTakeNotes();
    ASSERT_GE(played.size(), 10u);
    EXPECT_LT(player.LongestWithoutLead(), 3);

    PlayTutorial(false);
    StartAfresh();
    for (const auto& [segment, facts] : played) {
        SkipTutorialThrough(segment);
        EXPECT_THAT(LastingFacts(), testing::ContainerEq(facts)) << "after " << segment;
        RunSeconds(0.5);
    }

    // In one leap, out of a segment that is under way, and saved.
    PlayTutorial();
    StartAfresh();
    TutorialPlayer(*this).PlayUntil(
        "the desk is built", [&] { return IsCompleted(played[1].first); }, 60);
    RunSeconds(3);
    SkipTutorialThrough(played.back().first);
    RunSeconds(3);
    KillAndRestart();
    EXPECT_THAT(LastingFacts(), testing::ContainerEq(played.back().second));
}

} // namespace
} // namespace Game
