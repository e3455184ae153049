#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/World/LevelUp/LevelUpPopup.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

class LevelUpPlayTest : public GameFixture {
public:
    LevelUpPlayTest() { StartAndLoad(); }

    LevelUpService& Levels() const { return Resolve<LevelUpService>(); }
    const LevelUpConfig& Config(int level) const { return Resolve<LevelUpContent>().LevelUps.at(level); }
    int Dollars() const { return Resolve<InventoryService>().GetBalance("Dollar"); }
    int Gems() const { return Resolve<InventoryService>().GetBalance("Gem"); }
    void MarkCompleted(const std::string& id)
    {
        Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", id);
    }

    Task<> Complete(const std::string& questId)
    {
        MarkCompleted(questId);
        return Levels().UpdateProgressAsync(questId, {});
    }

    void Decline()
    {
        RunSeconds(3);
        Tap("NoThanks");
        RunSeconds(0.5);
    }
};

TEST_F(LevelUpPlayTest, QuestsFillTheBarAndTheLastOneRaisesTheLevel)
{
    const std::vector<std::string> quests = GetQuestOrder(Resolve<TutorialContent>());
    const int dollars = Dollars();
    int changes = 0;
    Levels().OnLevelChanged().Subscribe(Resolve<Container>(), [&] { ++changes; });

    int done = 0;
    for (; quests.at(done) != Config(2).QuestId; ++done) {
        EXPECT_EQ(Levels().Xp(), done);
        EXPECT_TRUE(Complete(quests[done]).IsDone());
    }
    EXPECT_EQ(Levels().XpRequired(), done + 1);
    RunSeconds(1);
    TakePicture("bar");

    const Task<> levelUp = Complete(Config(2).QuestId);
    RunSeconds(3);
    TakePicture("popup");
    EXPECT_TRUE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
    EXPECT_EQ(changes, 0);

    Decline();
    EXPECT_TRUE(levelUp.IsDone());
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(Levels().Level(), 2);
    EXPECT_EQ(Levels().Xp(), 0);
    EXPECT_EQ(Dollars(), dollars + Config(2).Reward.WholeUnits());
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Tutorial));
}

TEST_F(LevelUpPlayTest, AVideoDoublesTheReward)
{
    const int expected = Dollars() + 2 * Config(2).Reward.WholeUnits();
    const Task<> levelUp = Complete(Config(2).QuestId);
    Tap("RewardedButton");
    RunUntil(
        "the level-up is over", [&] { return levelUp.IsDone(); }, 5);
    EXPECT_EQ(Dollars(), expected);
}

TEST_F(LevelUpPlayTest, AKillRightAfterPayingLosesNeitherGemsNorReward)
{
    Resolve<InventoryService>().ApplyItemChange("Gem", 100, "test");
    const int dollars = Dollars() + 2 * Config(2).Reward.WholeUnits();
    const int gems = Gems() - Resolve<AdsContent>().SkipRewardAdsPriceInGems;
    Complete(Config(2).QuestId).Forget();
    RunSeconds(1);

    Tap("GemsButton");
    ASSERT_TRUE(FindOrNull<LevelUpPopup>());
    KillAndRestart();

    EXPECT_EQ(Dollars(), dollars);
    EXPECT_EQ(Gems(), gems);
    EXPECT_TRUE(Levels().ShowPendingLevelUpsAsync({}).IsDone()) << "It is not given twice";
}

TEST_F(LevelUpPlayTest, ANewOrderOfTheLineTakesNoLevelAwayAndPaysNoneTwice)
{
    const int dollars = Dollars();
    MarkCompleted(Config(3).QuestId); // it came before that of level 2
    Levels().RecalculateForce();
    EXPECT_TRUE(Complete(Config(2).QuestId).IsDone());
    EXPECT_EQ(Levels().Level(), 3);

    Resolve<GlobalSaveService>().SetLastLevelRewarded(4); // for another quest than today's
    Restart();
    EXPECT_EQ(Levels().Level(), 4);
    EXPECT_TRUE(Complete(Config(4).QuestId).IsDone());
    EXPECT_TRUE(Levels().ShowPendingLevelUpsAsync({}).IsDone());
    EXPECT_EQ(Levels().Level(), 4);
    EXPECT_EQ(Dollars(), dollars);
}

TEST_F(LevelUpPlayTest, UnansweredLevelsAreOfferedAgainButSkippedOnesAreNot)
{
    const int expected = Dollars() + Config(2).Reward.WholeUnits() + Config(3).Reward.WholeUnits();
    MarkCompleted(Config(2).QuestId);
    Complete(Config(3).QuestId).Forget();
    WaitFor<LevelUpPopup>();
    Restart();

    const Task<> pending = Levels().ShowPendingLevelUpsAsync({});
    Decline();
    Decline();
    EXPECT_TRUE(pending.IsDone());
    EXPECT_EQ(Dollars(), expected);

    MarkCompleted(Config(5).QuestId);
    Levels().RecalculateForce();
    EXPECT_EQ(Levels().Level(), 5);
    EXPECT_TRUE(Levels().ShowPendingLevelUpsAsync({}).IsDone());
}

} // namespace
} // namespace Game
