/*
 * Checks what guides the player through a level: arrows, the overlay, the movement hint, the path
 * on the ground, camera focus and the tutorial steps that use them. The constructor loads the
 * game, waits for the opening camera move and clears the arrows, so a test sees just what it shows
 * itself. Several of these helpers are held by a guard or a step processor and must vanish with
 * it, without taking along what has replaced them meanwhile. Some tests write their own places
 * into the cached level to know the expected position beforehand.
 */
#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Steps/CameraSteps.h"
#include "Game/Story/Steps/NavigationSteps.h"
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Camera/SharedFollowCamera.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Guide/NavigationPath.h"
#include "Game/World/Guide/NavigationPathView.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowView.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The x serves as a mark: a position that comes back tells by it which config it was taken from.
template <class Config>
Config Standing(const char* id, float x)
{
    Config config;
    config.ID = id;
    config.Position = {x, 0, 0};
    return config;
}

class GuidePlayTest : public GameFixture {
public:
    GuidePlayTest()
    {
        StartAndLoad();
        RunSeconds(1.5);
        WaitForCamera();
        // The tutorial has put up arrows of its own by now, which would mix with those of the
        // test.
        Resolve<TutorialArrowsService>().HideAll();
    }

    void WaitForCamera()
    {
        // Gives a camera command issued just before time to begin, or the wait would find the
        // camera idle.
        RunFrames(2);
        RunUntil("the camera is with the warden", [this] { return !Camera().Animating(); });
    }

    LevelCameraService& Camera() const { return Resolve<LevelCameraService>(); }
    Vector3 Here() const { return Warden().Object().Position(); }
    bool IsBlocked(Blocker blocker) const { return Resolve<BlockerService>().IsBlocked(blocker); }
    bool HoldsAdsBack() const
    {
        return Resolve<BlockerService>().IsBlockedBy(Blocker::Interstitial, "UiTutorialOverlayService");
    }

    // In the order of the service and not sorted, for the tests also check that order.
    std::vector<std::string> Arrows() const
    {
        std::vector<std::string> ids;
        for (const auto& arrow : Resolve<TutorialArrowsService>().ShownArrows())
            ids.push_back(arrow.Id);
        return ids;
    }

    /// Of the main line.
    template <class Step>
    Step StepOfQuest(std::string_view questId) const
    {
        // Looks at the first quest step of each segment, so a later one is not found. The step is
        // copied, and one of another type than asked for throws a bad cast.
        for (const TutorialSegmentConfig* segment : Resolve<TutorialContent>().Lines.at("Main").Segments())
            if (const auto* step = segment->FirstQuestStepOrNull(); step && step->GetQuestId() == questId)
                return dynamic_cast<const Step&>(*step);
        throw std::out_of_range(fmt::format("The main line has no quest '{}'", questId));
    }

    // The second lets the opening animation pass. The returned handle turns false once the popup
    // is destroyed.
    Ref<UiPopup> OpenSettings()
    {
        Tap("SettingsButtonHud");
        RunSeconds(1);
        return Resolve<UIService>().GetTopOpenedScreen().first;
    }
};

TEST_F(GuidePlayTest, AGroupHasArrowsOverItsThreeNearestPlacesThatCanBeShown)
{
    auto& arrows = Resolve<TutorialArrowsService>();
    bool isFree = false;
    // By distance these are first 2, second 3, third 4, east 8 and west 9. The buried one would be
    // nearest at 1, but its condition does not let it be shown.
    const std::vector<TutorialArrowObjectData> group{
        {"east", Here() + Vector3(8, 0, 0)},  {"buried", Here() + Vector3(0, 0, 1), [&] { return isFree; }},
        {"third", Here() + Vector3(4, 0, 0)}, {"first", Here() + Vector3(2, 0, 0)},
        {"west", Here() + Vector3(-9, 0, 0)}, {"second", Here() + Vector3(-3, 0, 0)}};

    arrows.ShowArrowForGroup(group);
    RunSeconds(0.3);
    TakePicture("arrows");
    EXPECT_THAT(Arrows(), ElementsAre("first", "second", "third"));
    EXPECT_TRUE(arrows.IsGroupAlreadyAdded(group));

    // From 2 further west, west is 7 away and east 10. The arrow that comes free must go by where
    // he stands now, so west gets it although east was nearer at the start.
    Warden().Object().SetPosition(Here() + Vector3(-2, 0, 0));
    arrows.HideArrow("first");
    EXPECT_THAT(Arrows(), ElementsAre("second", "third", "west"));
    RunFrames(5);
    const auto heightOf = [&](int arrow) {
        // The arrow shown last has to join the movement of the older ones instead of starting its
        // own.
        return arrows.ShownArrows()[arrow].View->Object().Find("Hanger/Arrow").LocalPosition().y;
    };
    EXPECT_NEAR(heightOf(2), heightOf(0), 0.001f) << "they bob in step";

    isFree = true;
    // A place without an arrow leaves the group, which frees nothing. The buried place could be
    // shown by now but has to wait for a free arrow.
    arrows.HideArrow("east");
    EXPECT_THAT(Arrows(), ElementsAre("second", "third", "west")) << "it had no arrow to hand on";
    arrows.HideArrow("third");
    // With east taken out, the buried place is the last one waiting and gets the arrow of the
    // third.
    EXPECT_THAT(Arrows(), ElementsAre("second", "west", "buried"));

    arrows.HideAll();
    EXPECT_EQ(FindOrNull<TutorialArrowView>(), nullptr);
}

TEST_F(GuidePlayTest, GuardsUndoWhatTheyShowedButNotWhatReplacedIt)
{
    SceneObject& button = *FindObjectOrNull("SettingsButtonHud");
    Guard arrow, overlay, follow;
    // In each assignment the new element is shown first, and the guard held until then is released
    // afterwards. On the second call the old guard must therefore not take down what has just been
    // shown.
    const auto showAll = [&] {
        arrow = Resolve<TutorialArrowsService>().ShowArrowWhileHeld("step", Here());
        overlay = Resolve<UiTutorialOverlayService>().ShowWhileHeld({button, button, true, true});
        follow = Resolve<SharedFollowCamera>().FollowWhileHeld(Here() + Vector3(5, 0, 0));
        RunSeconds(3);
    };

    showAll();
    showAll();
    EXPECT_THAT(Arrows(), ElementsAre("step"));
    EXPECT_TRUE(Resolve<UiTutorialOverlayService>().HasOverlay());
    EXPECT_EQ(Camera().CameraState(), CameraState::FollowNpc);

    for (Guard* guard : {&arrow, &overlay, &follow})
        guard->Reset();
    WaitForCamera();
    EXPECT_THAT(Arrows(), IsEmpty());
    EXPECT_FALSE(IsBlocked(Blocker::Cinematic));

    // A follow that its mode took along must not keep the next mode's from starting.
    showAll();
    Restart();
    // The guards still belong to the mode that has ended, while this follow is of the new one.
    // Releasing them afterwards must not stop it.
    Resolve<SharedFollowCamera>().FollowSharedFollowCameraCommand(Here());
    for (Guard* guard : {&arrow, &overlay, &follow})
        guard->Reset();
    RunUntil("the camera follows", [this] { return Camera().CameraState() == CameraState::FollowNpc; });
    Quit();
}

TEST_F(GuidePlayTest, UnderTheOverlayOnlyTheHighlightedElementCanBeTouched)
{
    auto& overlay = Resolve<UiTutorialOverlayService>();
    const Ref<UiPopup> popup = OpenSettings();
    SceneObject& close = popup->CloseButtonTransformOrNull()->Object();
    SceneObject& other = popup->Object().GetComponentsInChildren<Button>().back()->Object();
    // Without the overlay this button can be touched, so a refusal later on is the overlay's
    // doing.
    ASSERT_TRUE(CanvasSystem::Current().CanBeTouched(other));

    overlay.ShowUiTutorialOverlay({close, close, true, true});
    // A second request while one is shown changes nothing: the finger and the touch stay with the
    // close button.
    overlay.ShowUiTutorialOverlay({other, other, true, true});
    RunSeconds(0.5);
    TakePicture("overlay");
    EXPECT_TRUE(CanvasSystem::Current().CanBeTouched(close));
    EXPECT_FALSE(CanvasSystem::Current().CanBeTouched(other));
    EXPECT_TRUE(IsBlocked(Blocker::Cinematic) && HoldsAdsBack());
    EXPECT_LT(glm::distance(FindObjectOrNull("TutorialFinger")->Position(), close.Position()), 0.01f);

    overlay.HideUiTutorialOverlay();
    // The highlight must leave no canvas behind on the button.
    EXPECT_EQ(close.GetComponentOrNull<Canvas>(), nullptr);
    EXPECT_TRUE(CanvasSystem::Current().CanBeTouched(other));
    EXPECT_FALSE(IsBlocked(Blocker::Cinematic) || HoldsAdsBack());

    // The element may go first.
    overlay.ShowUiTutorialOverlay({close, close, false, true});
    // The tap closes the popup, and the highlighted button goes with it, so hiding has to cope
    // with an element that no longer exists.
    Tap(close);
    RunUntil("the popup is gone", [&] { return !popup; });
    overlay.HideUiTutorialOverlay();
    EXPECT_EQ(FindObjectOrNull("TutorialFinger"), nullptr);
}

TEST_F(GuidePlayTest, TheMovementHintStaysUntilATouchSteers)
{
    Resolve<TutorialMovementPopupService>().Show();
    RunSeconds(0.7);
    TakePicture("hint");
    // Read while the hint is on screen. Both taps use this same spot, so the blocker is the one
    // difference between them.
    const Vector2 onTheHint = FindObjectOrNull("TutorialScreen/Stick")->Position();

    Resolve<BlockerService>().Block(Blocker::Cinematic, "test");
    // Steering is blocked, so the touch moves nobody and the hint has to stay.
    Tap(onTheHint);
    EXPECT_NE(FindObjectOrNull("TutorialScreen"), nullptr);

    Resolve<BlockerService>().Unblock(Blocker::Cinematic, "test");
    Tap(onTheHint);
    EXPECT_EQ(FindObjectOrNull("TutorialScreen"), nullptr);
}

TEST_F(GuidePlayTest, TheGuidePathGoesOnArrivalAfterHalfAMinuteOrWhenCancelled)
{
    auto& navigation = Resolve<NavigationService>();
    const ConfigCache& level = Resolve<ConfigSearchService>().ConfigCache();
    const Vector3 start = Here();
    const Vector3 desk = level.RegistrationPlaces.at(0)->Position;
    // Shifted by 3 and 4, which is 5 units from the desk, and then moved onto walkable ground, so
    // that he can really arrive.
    const Vector3 goal = *NavMeshHelper::IsOnNavMesh(desk + Vector3(3, 0, 4), 5);

    navigation.Navigate(goal);
    RunSeconds(1.5);
    TakePicture("path");
    // A handle and not a pointer, because it must tell later on whether this very view still
    // exists.
    const Ref<NavigationPathView> first = FindOrNull<NavigationPathView>();
    EXPECT_GE(first->Object().GetComponentsInChildren<NavigationMarker>().size(), 4u);
    navigation.Navigate(goal);
    EXPECT_TRUE(first) << "the same target keeps its path";
    WalkTo(goal);
    EXPECT_FALSE(navigation.IsNavigationInProgress() || first);

    navigation.Navigate(start);
    // He does not move. After 29 seconds the path must still be there, and after 31 it must be
    // gone.
    RunSeconds(29);
    EXPECT_EQ(navigation.Target(), start);
    RunSeconds(2);
    EXPECT_FALSE(navigation.IsNavigationInProgress());

    navigation.Navigate(start);
    EXPECT_TRUE(navigation.IsNavigationInProgress());
    // No frame runs before the check, so a cancel has to remove the view at once.
    navigation.RequestNavigationCancel();
    EXPECT_EQ(FindOrNull<NavigationPathView>(), nullptr);
}

TEST_F(GuidePlayTest, AnItemIsFoundWhereItIsMadeAndElseAtTheExit)
{
    const auto& finder = Resolve<InventoryItemFinderService>();
    // The lists of the level are replaced by pointers to the local configs below, each with an x
    // of its own.
    auto& level = const_cast<ConfigCache&>(Resolve<ConfigSearchService>().ConfigCache());
    const auto car = Standing<ExpeditionCarConfig>("ExpeditionCar", 1);
    const auto foundry = Standing<ProductionStationConfig>("1_StationStonecrasher_1", 2);
    const auto safe = Standing<SafeConfig>("Safe", 3);
    const auto workshop = Standing<WorkshopConfig>("Workshop", 4);
    const auto tower = Standing<RadioTowerConfig>("Tower", 5);
    const auto pickup = Standing<ItemPickupConfig>("Pickup", 6);
    level.ExpeditionCars = {&car};
    level.ResultById[car.ID].Position = car.Position;
    level.ProductionStations = {&foundry};
    // A level may have an empty place in this list, and the search has to step over it.
    level.Safes = {nullptr, &safe};
    level.Workshops = {&workshop};
    level.RadioTowers = {&tower};
    level.ItemPickups = {&pickup};
    // The bolt is looked for among the pickups because it is the item of the current expedition.
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    Resolve<FeaturesService>().EnableFeature(FeatureType::Safe);

    // Nothing in the level makes XP, so it falls back to the car at the exit, with x 1. The others
    // are expected at the place whose x they name.
    const std::pair<const char*, float> cases[] = {{"XP", 1},          {"ResIngot", 2},     {"Dollar", 3},
                                                   {"CraftGloves", 4}, {"AirDropGlass", 5}, {"ExpeditionBolt", 6}};
    for (const auto& [item, x] : cases)
        EXPECT_EQ(finder.GetWorldPositionByItemID(item).x, x) << item;
    // The level still points to the local configs, so it has to end before they do.
    Quit();
}

TEST_F(GuidePlayTest, PopupsAreBackAfterAFindAndClosedIfItIsCutShort)
{
    auto& attention = Resolve<AttentionService>();
    const Ref<UiPopup> popup = OpenSettings();

    attention.FindWithHidingPopups("Dollar");
    RunUntil("the camera returns",
             [this] { return Camera().Animating() && Camera().CameraState() == CameraState::FollowPlayer; });
    EXPECT_TRUE(IsHidden(popup->GetAnimationState()));
    RunUntil("the popup is back", [&] { return popup->GetAnimationState() == AnimationState::Shown; });

    attention.FindWithHidingPopups("Dollar");
    RunSeconds(0.5);
    // Cut off in the middle of a find, the service has to close the hidden popup for good, or it
    // would stay open unseen.
    attention.Dispose();
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());
}

TEST_F(GuidePlayTest, AFocusStepSkipsWhatIsInViewAndCanWaitForTheCamera)
{
    const ConfigCache& level = Resolve<ConfigSearchService>().ConfigCache();
    FocusCameraByTargetStep step;
    step.Target = {"Prison_1", TargetType::Cell, level.Cells.back()->ID};
    step.InFocusDurationSec = 1;
    step.SkipWhenInsideCameraView = step.IsAwaitFocus = true;
    const auto processor = TutorialProcessorFabric::GetTutorialProcessor(step, "Test");

    const Task<> focus = processor->ProcessAsync({});
    RunUntil("the step is over", [&] { return focus.IsDone(); });
    // The step waits for its focus, so at its end the camera target must be at the cell.
    EXPECT_TRUE(Approximately(Camera().CameraFollowTarget().Position(), level.Cells.back()->Position));

    // The focus lasts a second, so after 0.8 the cell is still in view. The step has nothing to do
    // then and is over without a single frame.
    RunSeconds(0.8);
    EXPECT_TRUE(processor->ProcessAsync({}).IsDone());
}

TEST_F(GuidePlayTest, AStepThatSendsThePlayerSomewherePointsThereUntilHeHasArrived)
{
    const auto& quests = Resolve<QuestService>();
    const auto& arrows = Resolve<TutorialArrowsService>().ShownArrows();
    auto& configs = Resolve<ConfigSearchService>();
    // Kept outside the lambda, for the processor has to live as long as its step goes on. The next
    // play replaces it.
    Owned<ITutorialStepProcessor> processor;
    const auto play = [&](const TutorialStepConfig& step) {
        processor = TutorialProcessorFabric::GetTutorialProcessor(step, "Test");
        const Task<> task = processor->ProcessAsync({});
        RunFrames(3);
        return task;
    };

    const auto reach = StepOfQuest<ReachNavigationPointStep>("reach_1_ExpeditionStand_1");
    const Vector3 stand = Here() + Vector3(0, 0, 5);
    // The goal of the shipped step is moved to 5 units ahead, which keeps the walk short.
    const_cast<ConfigCache&>(configs.ConfigCache()).ResultById[reach.QuestTarget().EntityId].Position = stand;
    const Task<> reaching = play(reach);
    EXPECT_EQ(arrows.at(0).Position, stand);
    // Half of the 5 units is enough: he has arrived before he stands on the point itself.
    WalkTo(Here() + Vector3(0, 0, 2.5f));
    EXPECT_TRUE(reaching.IsDone() && !quests.MainQuest() && arrows.empty());

    const auto goHome = StepOfQuest<GoToLevelStep>("goto_Prison_1_first");
    // He is in this level already, so the step ends without opening a quest.
    EXPECT_TRUE(play(goHome).IsDone());
    EXPECT_FALSE(quests.MainQuest());

    const auto goAway = StepOfQuest<GoToLevelStep>("goto_Expedition_1_first");
    // Another level is reached through the exit, so arrow and path lead there while the step
    // waits.
    EXPECT_FALSE(play(goAway).IsDone());
    EXPECT_EQ(arrows.at(0).Position, configs.GetExitPosition());
    EXPECT_EQ(Resolve<NavigationService>().Target(), configs.GetExitPosition());
    // Dropping the processor in the middle of its step has to take its arrow along.
    processor.Reset();
    EXPECT_THAT(Arrows(), IsEmpty());
}

TEST_F(GuidePlayTest, ThePathGoesRoundFogUntilThatHasLifted)
{
    // The straight way runs along x 27 through the yard, which is taken as x above 24 and z from 1
    // to 7. The end must lie within 1 of the goal, or a path that stops short would pass for one
    // that goes round.
    const auto crossesWorkshopYard = [] {
        NavigationPath path;
        path.Evaluate({27, 0, 10}, {27, 0, -2});
        EXPECT_LT(glm::distance(path.PathList().back().To, Vector3(27, 0, -2)), 1);
        return std::ranges::any_of(
            path.PathList(), [](const PathSegment& step) { return step.To.x > 24 && step.To.z > 1 && step.To.z < 7; });
    };
    StartAndLoad();
    SkipTutorialThrough("clear_Parking");
    RunSeconds(1);
    EXPECT_FALSE(crossesWorkshopYard());

    // By the end of this segment the fog over the yard is gone, and the same two points must be
    // joined straight through it.
    SkipTutorialThrough("show_chapter_7");
    RunSeconds(1);
    EXPECT_TRUE(crossesWorkshopYard());
}

} // namespace
} // namespace Game
