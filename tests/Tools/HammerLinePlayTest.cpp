#include "Engine/Canvas/Text.h"
#include "Game/Base/BlockerService.h"
#include "Game/Prison/Tools/ToolUpgradePopup.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/TutorialPlayer.h"
#include "Tools/RubbleFixture.h"

namespace Game {
namespace {

constexpr const char* Workbench = "1_Workbench_1";
constexpr const char* ToolPoint = "1_ToolUpgradePoint_1";

/// Single segments of the shipped line, played by the test player.
struct HammerLinePlayTest : RubbleFixture {
    HammerLinePlayTest()
    {
        StartAndLoad();
        FogOrNull("BlackoutZoneBOutdoor")->Hide();
        FogOrNull("BlackoutZoneBOutdoor_1")->Hide();
    }

    FogOfDestructibleEntity* FogOrNull(const std::string& id) const
    {
        return Resolve<EntitySearchService>().GetEntityOrNull<FogOfDestructibleEntity>(TargetType::FogOfDestructible,
                                                                                       id);
    }

    void Give(std::string_view item, int amount) { Resolve<InventoryService>().ApplyItemChange(item, amount, "test"); }

    void RestartAtToolStage(int stage)
    {
        Resolve<UpgradesService>().SetStageIndex(Workbench, 1);
        Resolve<UpgradesService>().SetStageIndex(ToolPoint, stage);
        Restart();
    }

    void PlayThrough(const std::string& segment)
    {
        const Task<> task = PlaySegment(segment);
        player.PlayUntil(
            "'" + segment + "' is done", [&] { return task.IsDone(); }, 90);
        task.Result();
    }

    std::string TextOf(std::string_view path) const { return FindObjectOrNull(path)->GetComponent<Text>().GetText(); }
    int Hammer() const { return Resolve<HammerService>().Level(); }

    TutorialPlayer player{*this};
};

TEST_F(HammerLinePlayTest, TheWorkbenchIsBoughtAndAFingerLeadsToTheFirstHammer)
{
    Give("Dollar", 40);
    Give("ResLog", 3 + 5);
    const int gems = Balance("Gem");
    PlayThrough("unlock_1_Workbench_1_1");
    EXPECT_FALSE(FindObjectOrNull("HammerButtonHud"));

    PlayThrough("upgrade_Hammer_1");
    EXPECT_EQ(Balance("ResLog"), 0);
    EXPECT_TRUE(Resolve<IAudioService>().IsSoundPlaying("WorkbenchWorkingIdle"));
    const double start = player.SecondsPlayed();
    PlayThrough("wait_Hammer_1");
    EXPECT_LT(player.SecondsPlayed() - start, 8) << "He has skipped the time";
    EXPECT_EQ(Balance("Gem"), gems);
    EXPECT_FALSE(Resolve<IAudioService>().IsSoundPlaying("WorkbenchWorkingIdle"));

    const Task<> last = PlaySegment("unlock_Hammer_1");
    player.PlayUntil(
        "the popup is there", [this] { return FindOrNull<ToolUpgradePopup>(); }, 20);
    for (int moment = 0; moment < 4; ++moment) {
        RunSeconds(0.6);
        TakePicture(fmt::format("popup-{}", moment));
    }
    EXPECT_EQ(TextOf("LevelText"), "Hammer 1");
    EXPECT_EQ(TextOf("DamageBeforeText") + ">" + TextOf("DamageAfterText"), "2>4");
    EXPECT_EQ(FindObjectOrNull("DestructibleObjectsRoot")->Children().size(), 1u);
    EXPECT_TRUE(Resolve<BlockerService>().IsBlocked(Blocker::Dispatcher)) << "The next goal waits";

    RunUntilDone(last);
    EXPECT_EQ(Hammer(), 1);
    EXPECT_EQ(TextOf("HammerButtonHud/DefaultRoot/Level"), "1");
}

TEST_F(HammerLinePlayTest, EachHammerOpensTheNextPartOfThePrison)
{
    RestartAtToolStage(1);
    PlayThrough("clear_1_ProductionRoom_1");
    RunSeconds(2);
    EXPECT_EQ(Balance("ResLog"), 90);

    Give("Dollar", 80);
    Give("ResPlank", 5);
    for (const char* segment : {"upgrade_Hammer_2", "wait_Hammer_2", "unlock_Hammer_2"})
        PlayThrough(segment);
    EXPECT_EQ(Hammer(), 2);

    PlayThrough("clear_YardObstacle");
    EXPECT_EQ(FogOrNull("BlackoutZoneYardObstacle"), nullptr);
}

TEST_F(HammerLinePlayTest, TheFreeBoosterComesBeforeTheScrap)
{
    RestartAtToolStage(2);
    const Task<> task = PlaySegment("clear_Obstacle1");
    player.PlayUntil(
        "the booster runs", [this] { return Resolve<HammerBoosterService>().IsBoosterActive(); }, 30);
    EXPECT_EQ(Balance("ResScrap"), 0);

    player.PlayUntil(
        "the scrap is gone", [&] { return task.IsDone(); }, 90);
    task.Result();
    EXPECT_GE(Balance("ResScrap"), 130);
    RunSeconds(1);
    EXPECT_TRUE(CanSteer());
}

TEST_F(HammerLinePlayTest, TheFreeBoosterWaitsForTheNextRubbleIfHeHasBrokenThis)
{
    const auto& booster = Resolve<HammerBoosterService>();
    SetHammer(2);
    constexpr int Pieces = 18, Left = 4;
    for (int piece = 1; piece <= Pieces - Left; ++piece)
        PieceOrNull(fmt::format("Tutorial_Obstacle1_Object_{}", piece))->SilentDestroy();
    PlayThrough("clear_Obstacle1");
    EXPECT_TRUE(booster.CanUseFreeBooster());
    EXPECT_FALSE(booster.IsBoosterActive());

    PlaySegment("clear_Parking").Forget();
    player.PlayUntil(
        "the booster runs", [&] { return booster.IsBoosterActive(); }, 30);
}

TEST_F(HammerLinePlayTest, ThePopupWaitsForAnotherScreenAlthoughTheLineHoldsItsBlocker)
{
    StartWith({Step("ShowHammerUpgradePopup")});
    SetHammer(3);
    Tap("SettingsButton");
    const Task<> step = Play(0);
    RunSeconds(1);
    EXPECT_FALSE(FindOrNull<ToolUpgradePopup>());

    Tap("CloseButton");
    RunSeconds(3);
    TakePicture("popup");
    EXPECT_EQ(FindObjectOrNull("DestructibleObjectsRoot")->Children().size(), 2u) << "Barrels and sofas";
    RunUntilDone(step);
}

TEST_F(HammerLinePlayTest, WhoStaysAtTheAnvilIsOfferedEachHammerAsSoonAsItIsReleased)
{
    const auto offer = [this] {
        const auto* tooltip = FindOrNull<KeyUpgradeTooltip>();
        return tooltip ? tooltip->CurrentViewState() : KeyUpgradeViewState::None;
    };
    const auto release = [this](int stage) {
        Resolve<UpgradesService>().UnlockStageByTutorial({ToolPoint, stage});
        RunSeconds(0.5); // the one that says "locked" closes
    };
    Give("ResPillar", 1);
    RestartAtToolStage(3);
    WalkTo({-7.8f, 0, 5.5f});
    RunSeconds(0.5);
    EXPECT_EQ(offer(), KeyUpgradeViewState::UpgradeLocked);
    release(3);
    EXPECT_EQ(offer(), KeyUpgradeViewState::UpgradeAvailable);

    auto& anvil = Resolve<EntitySearchService>().GetEntity<MapEntity>(TargetType::ToolsUpgradePoint, ToolPoint);
    anvil.Stages().KeyUpgrade().CompleteUpgrade();
    RunSeconds(1);
    EXPECT_EQ(offer(), KeyUpgradeViewState::None) << "He has just got one";
    release(4);
    EXPECT_EQ(offer(), KeyUpgradeViewState::UpgradeAvailable);
}

TEST_F(HammerLinePlayTest, TheToolPointRaisesTheHammerButNeverLowersItAndAtItsEndOffersNothing)
{
    SetHammer(5);
    RestartAtToolStage(3);
    EXPECT_EQ(Hammer(), 5);

    RestartAtToolStage(13);
    EXPECT_EQ(Hammer(), 13);
    WalkTo({-7.8f, 0, 5.5f});
    RunSeconds(1);
    TakePicture("last");
    EXPECT_FALSE(FindObjectOrNull("KeyUpgradeTooltipToolAddon"));
}

} // namespace
} // namespace Game
