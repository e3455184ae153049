/*
 * Lets the automatic player follow the tutorial from a new game to its end and checks that he was
 * never long without a lead.
 */
#include "TutorialPlayTest.h"

#include "Game/LevelUp/LevelUpService.h"
#include "Game/Modes/BlockerService.h"
#include "Game/Stages/UpgradesService.h"

namespace Game {

TEST_F(TutorialPlayTest, ANewPlayerIsLedToTheEndOfWhatIsBuilt)
{
    StartAndLoad();
    EXPECT_THAT(OpenSegments(),
                HasInOrder(std::vector<std::string>{"show_chapter_1", "register_first", "show_chapter_2"}));

    PlayToTheEnd();

    EXPECT_LT(player.LongestWithoutLead(), 3);
    EXPECT_TRUE(Resolve<UpgradesService>().IsUnlocked("1_1_CleanerStation_1"));
    EXPECT_GE(Resolve<LevelUpService>().Level(), 2);

    // Ten more seconds give a late popup or a forgotten block time to show.
    player.PlayFor(10);
    EXPECT_FALSE(ScreenReading::IsPopupOpen());
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
    EXPECT_TRUE(CanSteer());
}

} // namespace Game
