/*
 * Takes one segment id through two lines of the tutorial, and compares the stored text and what a
 * second service reads from it.
 */
#include "Game/Services/Saves/TutorialSaveService.h"

#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/SavesFixture.h"

namespace Game {

using TutorialSaveServiceTest = SavesFixture;

TEST_F(TutorialSaveServiceTest, EachLineKeepsItsOwnStatesInTheStoredForm)
{
    const auto progress = Make<TutorialSaveService>(prefs);
    EXPECT_EQ(progress->GetSegmentState("Main", "a"), SegmentState::NotStarted);
    // The question above must not have added a line or marked an edit.
    EXPECT_FALSE(WasSaved());

    bool listenerSawIt = false;
    progress->OnTutorialSegmentCompleted().Subscribe(
        *progress, [&](const std::string& id) { listenerSawIt = progress->IsTutorialSegmentCompleted("Main", id); });
    progress->SetTutorialSegmentStarted("Main", "a");
    progress->SetTutorialSegmentCompleted("Main", "a");
    progress->SetTutorialSegmentStarted("Other", "a");
    EXPECT_TRUE(listenerSawIt);
    // Reading through `prefs` writes the pending edits first, so no frame has to run. Completed is
    // stored as 2 and started as 1.
    EXPECT_EQ(prefs.GetString(PrefsKeys::TUTORIALS),
              R"({"LineStates":{"Main":{"SegmentStates":{"a":2}},"Other":{"SegmentStates":{"a":1}}}})");

    const auto restarted = Make<TutorialSaveService>(prefs);
    EXPECT_TRUE(restarted->IsTutorialSegmentCompleted("Main", "a"));
    EXPECT_FALSE(restarted->IsTutorialSegmentStarted("Main", "a"));
    EXPECT_TRUE(restarted->IsTutorialSegmentStarted("Other", "a"));
}

} // namespace Game
