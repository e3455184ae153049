/*
 * Plays objects that are upgraded in stages, on open ground: a probe is placed with a list of
 * stages, and the player's steps, balances, levels and tutorial unlocks drive it on. Most tests
 * build a setup with Offer from stages made by Costing or Built, place the probe, let the game run
 * for a while and then compare the stage, the purse or the pay spot. The stage index is saved
 * under the probe's id, so a probe placed later takes up where an earlier one stopped. Two tests
 * stand apart: one shows the tooltip for lacking items, one the camera's view inside a box.
 */
#include "Engine/Render/Camera.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/ResourceMap/Shared_Templates/TooltipInteractionZone.h"
#include "Game/ResourceMap/Shared_UI/NotEnoughTooltip.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/Services/Saves/SceneSaveService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/CurrencyReceiverTooltips.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/OpenGroundFixture.h"

namespace Game {

namespace {

using Condition = UpgradeCondition::Type;

// Unlock opens a stage as the tutorial would. SavedStage asks the service rather than the probe,
// so a test can tell what is recorded from what the object has already shown.
struct StagesPlayTest : OpenGroundFixture {
    void Unlock(int stage) { Resolve<UpgradesService>().UnlockStageByTutorial({StagedProbe::ProbeId, stage}); }
    int SavedStage() const { return Resolve<UpgradesService>().GetStageIndex(StagedProbe::ProbeId); }

    // A stage with a duration is built over time: its goods are brought first, then a timer of so
    // many seconds runs. Costing alone sets no duration here.
    static UpgradeV2Stage Built(const Cost& goods, int seconds, Condition condition = Condition::None)
    {
        UpgradeV2Stage stage = Costing(goods, condition);
        stage.UpgradeDuration = seconds;
        return stage;
    }

    /// The probe's: the level has its own.
    CurrencyReceiverView& SpotView() const
    {
        // Told apart by position, since several receivers can be in the scene. Throws when there
        // is none, so a test that calls too early fails with a clear message.
        for (auto* view : Scene::Current().FindComponents<CurrencyReceiverView>()) {
            if (Approximately(view->Object().Position(), Spot))
                return *view;
        }
        throw std::runtime_error("The probe has no pay spot");
    }
};

} // namespace

// In `told`, "+n" notes that the look of index n appears and "-n" that it goes. Index n means that
// n stages are done, so three stages allow 0 to 3, and a saved 9 is brought down to 3. An initial
// index above the saved one is taken over and saved.
TEST_F(StagesPlayTest, AnObjectComesBackWithTheStagesThatItHasReached)
{
    const struct {
        const char* name;
        int saved, initial;
        const char* told;
        int savedAfter;
    } cases[] = {
        {"new", 0, 0, "+0", 0},
        {"new, and given with its second stage", 0, 2, "+0+2", 2},
        {"at the stage that goes with the next", 1, 0, "+0+1", 1},
        {"saved beyond its last stage", 9, 0, "+0+2+3", 3},
    };
    const UpgradeV2Stage closed = Costing({}, Condition::Tutorial);
    for (const auto& [name, saved, initial, told, savedAfter] : cases) {
        SCOPED_TRACE(name);
        StagesSetup setup = Offer({closed, closed, closed});
        // Stage 1 removes its look once it is done. At index 1 the look is still there, "+0+1",
        // but at index 2 it is left out from the beginning: "+0+2", with no "+1-1" in between.
        setup.stages[1].DisposeOnUpgrade = true;
        setup.initialStageIndex = initial;
        Resolve<UpgradesService>().SetStageIndex(StagedProbe::ProbeId, saved);

        EXPECT_EQ(Spawn<StagedProbe>(setup)->told, told);
        EXPECT_EQ(SavedStage(), savedAfter);
    }
}

// One unlock sets off a chain. Stage 0 is opened by the tutorial, stages 1 to 3 cost nothing and
// follow by themselves, and stage 4 waits for a tutorial step that never comes, so the chain ends
// at index 4 of 5.
TEST_F(StagesPlayTest, FreeStagesComeInTheirOrderAndNeverAgainstTheirCondition)
{
    UpgradeV2Stage shown = Costing({});
    shown.FocusOnUpgrade = true;
    StagesSetup setup =
        Offer({Costing({}, Condition::Tutorial), Costing({}), shown, Costing({}), Costing({}, Condition::Tutorial)});
    setup.stages[1].DisposeOnUpgrade = true;
    StagedProbe& probe = Place<StagedProbe>(setup);
    int focuses = 0;
    // Counts only the moves that go to the probe's spot. Of the five stages just the one with
    // FocusOnUpgrade may cause such a move.
    Resolve<LevelCameraService>().OnFocusStarted().Subscribe(probe, [&](Vector3 at) { focuses += at == Spot; });

    Unlock(0);
    EXPECT_EQ(probe.told, "+0+1-1+2");
    // The index is already 3 while `told` ends at "+2": the save runs ahead of the picture, and
    // "+3" appears only after the camera's move.
    EXPECT_EQ(SavedStage(), 3) << "A kill during the camera's move keeps the gift";

    RunSeconds(8);
    EXPECT_EQ(probe.told, "+0+1-1+2+3+4");
    EXPECT_EQ(focuses, 1);
}

// Four of the ten dollars are spent on stage 0 before it is skipped. Neither the old price nor the
// four may carry over: 500 must be left, not 496.
TEST_F(StagesPlayTest, AfterASkipTheNextStageHasItsOwnPrice)
{
    StagesControllerEntity& stages =
        Place<StagedProbe>(Offer({Costing({{"Dollar", 10}}), Costing({{"Dollar", 500}})})).Stages();
    stages.CostTracker()->Spent().Add({{"Dollar", 4}});

    // The receiver of the skipped stage goes first, then the index moves on.
    stages.DisposeCurrencyReceiver();
    stages.SetStageIndex(1);

    EXPECT_EQ(stages.CostTracker()->Left(), Cost({{"Dollar", 500}}));
}

// `atOnce` is the state right after the spawn, `later` the one six seconds on, when a camera move
// has had its time. A spot that a level brings is presented even when it is in view, and one of
// the tutorial's that is out of view stays inactive throughout.
TEST_F(StagesPlayTest, APaySpotIsShownByTheCameraUnlessItIsInViewOrTheTutorials)
{
    const struct {
        const char* name;
        Condition condition;
        float distance;
        bool atOnce, later;
    } cases[] = {
        {"in view", Condition::None, 0, true, true},
        {"out of view", Condition::None, 40, false, true},
        {"in view, brought by a level", Condition::PrisonLevel, 0, false, true},
        {"in view, the tutorial's", Condition::Tutorial, 0, true, true},
        {"out of view, the tutorial's", Condition::Tutorial, 40, false, false},
    };
    // Done before any probe exists, and it holds for each of them, as they share one id. Without
    // it the tutorial's cases would be waiting for their condition and not for the camera.
    Unlock(0);
    for (const auto& [name, condition, distance, atOnce, later] : cases) {
        SCOPED_TRACE(name);
        StagesSetup setup = Offer({Costing({{"Dollar", 10}}, condition, 1)});
        setup.currencyReceiverPlace->Position.x += distance;
        // Owned by the round, so the probe is gone before the next one is spawned under the same
        // id.
        const Owned<StagedProbe> probe = Spawn<StagedProbe>(setup);

        EXPECT_EQ(probe->Stages().CurrencyReceiverActive(), atOnce);
        RunSeconds(6);
        EXPECT_EQ(probe->Stages().CurrencyReceiverActive(), later);
    }
}

// Payment needs both a step onto the spot and a stop there. Crossing it costs nothing, and neither
// does standing where a spot appears.
TEST_F(StagesPlayTest, OnlyWhoWalksOntoASpotAndStandsPays)
{
    SetBalance(300);
    StagedProbe& probe = Place<StagedProbe>(Offer({Costing({{"Dollar", 100}}), Costing({{"Dollar", 100}})}));

    // The target lies two units beyond the spot, so the way leads over it without a stop.
    StepTo(Spot + Vector3(0, 0, 2));
    EXPECT_EQ(Balance(), 300) << "He ran across";

    StepTo(Spot);
    RunUntil(
        "it is paid", [&] { return probe.Stage() == 1; }, 1);
    EXPECT_EQ(Balance(), 200);
    EXPECT_FALSE(probe.Stages().CurrencyReceiverActive()) << "The following stage waits for the next occasion";

    // A new level is such an occasion: it brings the second stage's spot while he still stands
    // where he paid for the first.
    ReachLevel(2);
    RunSeconds(1);
    EXPECT_TRUE(probe.Stages().CurrencyReceiverActive());
    EXPECT_EQ(Balance(), 200) << "The spot came under his feet";

    // Half a unit is enough. He needn't leave the spot and come back, only move on it.
    StepTo(Spot + Vector3(0, 0, -0.5));
    RunUntil(
        "a step on it counts", [&] { return probe.Stage() == 2; }, 1);
}

// Each item is taken as far as the purse goes: all 3000 dollars, 3 of 8 bricks, and nothing of the
// accumulator, which leaves 0, 5 and 1. The dollars stay in the list with 0.
TEST_F(StagesPlayTest, APriceOfSeveralItemsTakesWhatIsThereAndWaitsForTheRest)
{
    SetBalance(5000);
    SetBalance(3, "AirDropBrick");
    StagedProbe& probe =
        Place<StagedProbe>(Offer({Costing({{"Dollar", 3000}, {"AirDropBrick", 8}, {"CraftAccumulator", 1}})}));
    RunSeconds(0.5);
    TakePicture("unpaid");

    StepTo(Spot);
    RunSeconds(0.5);
    TakePicture("paying");
    RunSeconds(1);
    EXPECT_EQ(probe.Stages().CostTracker()->Left(),
              Cost({{"Dollar", 0}, {"AirDropBrick", 5}, {"CraftAccumulator", 1}}));
    // Only items that are still owed are named here, so the paid dollars are missing from it.
    EXPECT_EQ(SpotView().ResourcesToTrigger(), (std::vector<std::string>{"AirDropBrick", "CraftAccumulator"}));
    EXPECT_EQ(Balance(), 2000);

    // He hasn't moved since, so new goods alone must resume the payment. Of the 9 bricks the 5
    // still owed are taken, and 4 remain.
    SetBalance(9, "AirDropBrick");
    SetBalance(1, "CraftAccumulator");
    RunUntil(
        "it is paid", [&] { return probe.Stage() == 1; }, 1);
    EXPECT_EQ(Balance("AirDropBrick"), 4);
}

// With 5000 in the purse, two entries of 3000 can't both be paid. The stage counts as paid after
// 3000 altogether, which leaves 2000.
TEST_F(StagesPlayTest, AnItemThatAPriceListsTwiceIsNotOverpaid)
{
    SetBalance(5000);
    StagedProbe& probe = Place<StagedProbe>(Offer({Costing({{"Dollar", 3000}, {"Dollar", 3000}})}));

    StepTo(Spot);
    RunUntil("it is paid", [&] { return probe.Stage() == 1; });

    EXPECT_EQ(Balance(), 2000);
}

TEST_F(StagesPlayTest, AnItemWithoutAPoolIsPaidLikeAnyOther)
{
    const std::string item = "ExpeditionBolt";
    // The test proves something only as long as this item has no pool, so it stops here if the
    // content changes.
    ASSERT_FALSE(Resolve<PoolService>().HasPool(Resolve<InventoryContent>().GetItem(item).DropItemTemplateLink));
    SetBalance(50, item);
    StagedProbe& probe = Place<StagedProbe>(Offer({Costing({{item, 40}})}));

    StepTo(Spot);
    RunSeconds(3);

    EXPECT_EQ(probe.Stage(), 1);
    EXPECT_EQ(Balance(item), 10);
    // No flying item may be left behind in the scene after the payment of 40 out of 50.
    EXPECT_TRUE(Scene::Current().FindComponents<DropItemView>().empty());
}

// The first cell shows the difference and not the price: 1000 - 300 = 700. The tooltip goes only
// when nothing at all is lacking, so enough dollars without the two bricks leave it active.
TEST_F(StagesPlayTest, TheTooltipTellsWhatIsLackingUntilThePlayerHasIt)
{
    SetBalance(300);
    const auto tooltip = Instantiate<NotEnoughTooltip>(Mode(), ResourceMap::Shared_UI::NotEnoughTooltip,
                                                       Resolve<UIRoots>().IngameTooltipObjectsRoot());
    tooltip->BuildView(std::make_shared<Cost>(Cost{{"Dollar", 1000}, {"AirDropBrick", 2}}),
                       {Middle - Vector3(0, 0, 2)});
    tooltip->OnShow();
    RunSeconds(0.5);
    TakePicture("shown");
    EXPECT_EQ(tooltip->Object().GetComponentInChildren<CurrencyReceiverRewardCell>().Value(), 700);

    SetBalance(1000);
    RunSeconds(0.5);
    EXPECT_TRUE(tooltip->Object().IsActive());

    SetBalance(2, "AirDropBrick");
    RunSeconds(0.5);
    EXPECT_FALSE(tooltip->Object().IsActive());
}

// Two conditions follow one another: the spot is Locked below level 5, then Blocked while rubble
// lies around it, and it takes the 50 dollars only when both are met.
TEST_F(StagesPlayTest, ALockedSpotTakesNothingUntilTheLevelIsReachedAndTheRubbleIsGone)
{
    SetBalance(50);
    std::array<DestructibleObjectConfig, 2> rubble;
    for (int i = 0; i < 2; ++i) {
        rubble[i].ID = fmt::format("Crate{}", i);
        rubble[i].BitIndex = i;
        // Crate0 lies 8 units away and Crate1 4, so the nearest is the second of the list, and a
        // search that simply took the first would be noticed.
        rubble[i].Position = Spot + Vector3(8 - 4 * i, 0, 0);
    }
    StagesSetup setup = Offer({Costing({{"Dollar", 50}}, Condition::PrisonLevel, 5)});
    setup.conditionHelper = Mode().AddDisposable(Make<CurrencyReceiverConditionHelper>(
        StagedProbe::ProbeId, Spot, CurrencyReceiverConditionHelper::Obstacles{&rubble[0], &rubble[1]}));
    StagedProbe& probe = Place<StagedProbe>(setup);
    std::vector<Vector3> shown;
    Resolve<LevelCameraService>().OnFocusStarted().Subscribe(probe, [&](Vector3 at) { shown.push_back(at); });

    // Asked for by hand, before level 5 is reached, so that the locked look can be seen.
    probe.Stages().CreateCurrencyReceiver();
    StepTo(Spot);
    RunSeconds(1);
    TakePicture("level");
    EXPECT_EQ(SpotView().ViewType(), ReceiverViewType::Locked);
    EXPECT_TRUE(FindOrNull<UpgradeLockedTooltip>());

    StepTo(Middle);
    ReachLevel(5);
    RunSeconds(1);
    TakePicture("rubble");
    EXPECT_EQ(SpotView().ViewType(), ReceiverViewType::Blocked);
    EXPECT_FALSE(FindOrNull<UpgradeLockedTooltip>());

    StepTo(Spot);
    RunSeconds(6);
    EXPECT_EQ(shown, std::vector{rubble[1].Position}) << "The nearest, once a visit";

    auto& tracker = Resolve<DestructibleObjectsTrackerService>();
    // Reporting a single object changes nothing as long as the tracker doesn't know it: the crate
    // doesn't count as destroyed, and the spot stays unpaid.
    tracker.AddDestroyedObject(rubble[0]);
    RunSeconds(1);
    EXPECT_EQ(Balance(), 50);
    EXPECT_FALSE(tracker.IsDestroyed("Crate0")) << "Not registered yet";

    // Both crates are marked at once while he stands on the spot, and payment starts without
    // another step.
    tracker.MarkDestroyed(rubble);
    EXPECT_TRUE(tracker.IsDestroyed("Crate0"));
    RunUntil(
        "it is paid", [&] { return probe.Stage() == 1; }, 1);
}

// Delivered goods, a running timer and a finished one must each survive the end of the game. Of 7
// planks 3 and then 2 are delivered, which makes the 5 of the price and leaves 2.
TEST_F(StagesPlayTest, ABuildingKeepsItsGoodsAndItsTimeWhileTheGameIsClosed)
{
    // Called again after each restart with the same stages, so any progress found can only come
    // from the save.
    const auto place = [this]() -> StagesControllerEntity& {
        return Place<StagedProbe>(Offer({Built({{"ResPlank", 5}}, 600), Built({{"ResPlank", 1}}, 60)})).Stages();
    };
    SetBalance(7, "ResPlank");
    place().KeyUpgrade().ActiveUpgrade()->UnloadResource({"ResPlank", 3});

    Restart();
    KeyUpgradeController& resumed = place().KeyUpgrade();
    EXPECT_EQ(resumed.UpgradeState(), KeyUpgradeStateType::UpgradeAvailable);
    resumed.ActiveUpgrade()->UnloadResource({"ResPlank", 2});
    EXPECT_EQ(resumed.UpgradeState(), KeyUpgradeStateType::UpgradeInProgress);
    EXPECT_EQ(Balance("ResPlank"), 2);

    Quit();
    // Eleven minutes are 660 seconds against a duration of 600. The 60 left over must not count
    // towards the second stage, whose timer begins with its full 60.
    StayAway(std::chrono::minutes(11));
    StartAndLoad();
    StagesControllerEntity& stages = place();
    EXPECT_EQ(stages.KeyUpgrade().UpgradeState(), KeyUpgradeStateType::UpgradeFinished);
    EXPECT_EQ(stages.Index().CurrentStageIndex(), 0) << "It waits for the player";

    stages.KeyUpgrade().CompleteUpgrade();
    EXPECT_EQ(stages.Index().CurrentStageIndex(), 1);
    stages.KeyUpgrade().ActiveUpgrade()->StartUpgrade();
    EXPECT_EQ(stages.KeyUpgrade().ActiveUpgrade()->Timer()->RemainingTime(), 60) << "A timer of its own";
    EXPECT_EQ(Balance("ResPlank"), 2);
}

// The zone's two callbacks write "S" for shown and "h" for hidden, so `told` holds the whole
// history and also betrays a needless change.
TEST_F(StagesPlayTest, ABuildingsTooltipShowsWhileSomebodyAsksAndThereIsSomethingToBuild)
{
    StagedProbe& probe = Place<StagedProbe>(Offer({Built({}, 60, Condition::Tutorial), Built({}, 60)}));
    std::string told;
    const InteractionTooltipZoneConfig config{Spot, {}, 1, {}, ResourceMap::Shared_Templates::TooltipInteractionZone};
    const auto zone = Make<InteractionTooltipZoneEntity>(
        config, [&] { told += "S"; }, [&] { told += "h"; });
    TooltipTrigger& trigger = zone->TooltipTrigger();
    trigger.AddRuleShowOnlyWhenUnlocked(probe.Stages(), false);

    StepTo(Spot);
    EXPECT_EQ(told, "");
    Unlock(0);
    RunFrames(3);
    EXPECT_EQ(told, "S");

    // A popup trigger is a second reason to show, next to the player in the zone. He can walk away
    // without an "h", which comes only when the trigger is removed.
    trigger.AddPopupTrigger("Tutorial");
    StepTo(Middle);
    EXPECT_EQ(told, "S");
    trigger.RemovePopupTrigger("Tutorial");
    StepTo(Spot);
    EXPECT_EQ(told, "ShS");

    probe.Stages().KeyUpgrade().CompleteUpgrade();
    RunFrames(3);
    EXPECT_EQ(told, "ShShS") << "Anew, for the following stage";

    // That was the last stage, so the tooltip hides although he still stands in the zone.
    probe.Stages().KeyUpgrade().CompleteUpgrade();
    RunFrames(3);
    EXPECT_EQ(told, "ShShSh");
}

TEST_F(StagesPlayTest, TheCameraLooksFromTheSideWhileTheWardenIsInAChangersBox)
{
    const auto changer = Make<CameraViewChangerEntity>(
        CameraViewChangerConfig{{"Side"}, Spot, {}, {}, Vector3(2), CameraViewType::Left});
    // Gives the camera three seconds to settle and returns how far it stands beside the warden
    // along x: about 0 for the usual view, clearly negative for the view from the left.
    const auto sidewaysAt = [this](Vector3 goal) {
        Warden().Object().SetPosition(goal);
        RunSeconds(3);
        return Camera::Main().Object().Position().x - goal.x;
    };

    EXPECT_LT(sidewaysAt(Spot), -5);

    const auto follow = std::make_shared<FollowCameraCommand>(Warden().Object());
    Resolve<LevelCameraService>().Follow(follow);
    EXPECT_NEAR(sidewaysAt(Spot), 0, 0.5) << "a command shows its subject as everywhere else";
    // Revoked before the last check, so that it is leaving the box, and not the command, that
    // brings the camera back behind him.
    follow->Revoke();

    EXPECT_NEAR(sidewaysAt(Middle), 0, 0.5);
}

} // namespace Game
