/*
 * Plays the hired expedition crew and the box it fills, from the first free try in a dump to the
 * ride on the truck at home. The fixture starts a run, and each test then drives between prison
 * and dump, adds to the box by hand, or starts and skips the try's timer. The checks read the
 * crew's state, the box, the balances, the saved rewards and the reported events. Kills and
 * restarts come in the middle of things, so a check after one of them is about what had been saved
 * by then.
 */
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLogic.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersTargetService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Guide/HudMarker.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/ExpeditionFixture.h"

namespace Game {

namespace {

struct CrewPlayTest : ExpeditionFixture {
    CrewPlayTest() { StartAsTraveller(); }

    // True for an empty crew as well, as all_of is, so it speaks only about the workers that
    // Workers() returns.
    bool AreAll(GroupWorkerStateType state) const
    {
        return std::ranges::all_of(Workers(), [&](const auto* worker) { return worker->WorkerState() == state; });
    }
    size_t Markers() const { return Scene::Current().FindComponents<HudMarker>().size(); }
};

} // namespace

TEST_F(CrewPlayTest, TheBoxShowsWhatItHoldsAndNoKillCountsThatTwice)
{
    GoTo();
    Box().ForceAddItem("ResLog", 30);
    Box().ForceAddItem("ResFabric", 9);
    Box().ForceAddItem("ResPlastic", 5);
    Box().ForceAddItem("ResRubber", 155);
    PutWardenAt(BoxRing + Vector3(2.5f, 0, 0.5f));
    // 30 + 9 + 5 + 155 = 199, one short of the 200 that fit. The notification may come only with
    // the last piece, which is why the next step adds exactly one.
    EXPECT_EQ(TextOf("Bubble/AmountText"), "Box 199/200");
    EXPECT_FALSE(FindObjectOrNull("ExpeditionWorkersBoxHudNotification"));

    Box().ForceAddItem("ResRubber", 1);
    RunSeconds(0.5);
    TakePicture("full");
    EXPECT_TRUE(FindObjectOrNull("ExpeditionWorkersBoxHudNotification"));

    Warden().Object().SetPosition(BoxRing);
    RunSeconds(0.5);
    // The kill falls while the box is still handing over: some logs are his already, but not all
    // 30. After the second stay the balance must be exactly 30, so a piece that was saved in both
    // places, or in neither, would show up here.
    KillAndRestart();
    EXPECT_GT(Balance("ResLog"), 0);
    EXPECT_LT(Balance("ResLog"), 30);

    PutWardenAt(BoxRing);
    RunSeconds(2);
    EXPECT_EQ(Box().ItemsCount(), 0);
    EXPECT_EQ(Balance("ResLog"), 30);
    // The 155 and the single one that filled the box, counted once in spite of the kill.
    EXPECT_EQ(SceneSave().GetRewards().at("ResRubber"), 156);
    EXPECT_EQ(Events("expedition_workers_box_full").size(), 1u);
    // The two stays at the box, before and after the kill, together make one report of income.
    EXPECT_EQ(Events("expedition_workers_box_income").size(), 1u);
}

TEST_F(CrewPlayTest, TheBoxIsSavedEveryHalfSecondAndWhenHeDrivesHome)
{
    GoTo();
    Box().ForceAddItem("ResLog", 3);
    // Just longer than the half second between two saves, so the 3 logs are on disk before the
    // kill.
    RunSeconds(0.55);
    KillAndRestart();
    EXPECT_EQ(Box().ItemsCount(), 3);

    Box().ForceAddItem("ResLog", 4);
    // No time passes after the 4 logs are added, so it is the drive home that has to save them: 3
    // + 4 = 7.
    GoHome();
    KillAndRestart();
    GoTo();
    EXPECT_EQ(Box().ItemsCount(), 7);
}

TEST_F(CrewPlayTest, AWorkerNoticesThePlayerOnlyDuringATry)
{
    GoTo();
    RunSeconds(1.5);
    const Ref<ExpeditionWorkerExpedition> worker = Workers().at(0);
    std::vector<bool> changes;
    const Owned<BaseDisposable> listening = Make<BaseDisposable>();
    worker->Logic().PlayerTriggerStateChanged().Subscribe(*listening, [&](bool isNear) { changes.push_back(isNear); });
    const auto walkBesideHim = [&] {
        for (int frame = 0; frame < 10; ++frame) {
            // Set anew in every frame, so that he stays one unit from the worker even when the
            // worker walks on.
            Warden().Object().SetPosition(worker->Object().Position() - Axis::Forward);
            RunFrames();
        }
    };

    walkBesideHim();
    EXPECT_THAT(changes, testing::IsEmpty());
    Crew().StartTrial("first_try");
    walkBesideHim();
    EXPECT_THAT(changes, testing::ElementsAre(true));
    Crew().DemoTimer()->SkipTimer(1000, false, 0);
    walkBesideHim();
    // He stood beside the worker all the time, so the change to false comes from the end of the
    // try and not from his leaving. The exact list also shows that staying near is not reported
    // again in each frame.
    EXPECT_THAT(changes, testing::ElementsAre(true, false));
}

TEST_F(CrewPlayTest, WorkersSpreadOutAndTakeThornsLastAndChestsNever)
{
    GoTo();
    auto& targets = Resolve<ExpeditionWorkersTargetService>();
    const Vector3 start = Level().PlayerStartPosition;
    const Vector3 first = targets.GetTarget("A", start)->Entity->Config().Position;
    // Both ask from the same place, so the distance comes only from the first target being taken
    // by the other worker.
    EXPECT_GT(glm::distance(targets.GetTarget("B", start)->Entity->Config().Position, first), 3);

    std::string kinds;
    // Every round asks under a new worker's name and then removes the target, so that the next one
    // has to choose from what is left. The loop ends when nothing is offered any more.
    for (int worker = 0; const auto target = targets.GetTarget(std::to_string(worker), start); ++worker) {
        const DestructibleObjectData& kind = target->Entity->DestructibleObjectData();
        // The order of the questions matters: a chest counts as 'c' whatever else it is, and 'h'
        // is what hammer 3 can't break.
        kinds += kind.IsChest ? 'c' : kind.IsFlammable ? 't' : kind.MinLevelTool > 3 ? 'h' : 'r';
        target->Entity->SilentDestroy();
    }
    // The pattern has to match the whole string. A single 'c' or 'h' breaks it, and so does a
    // thorn that is taken before the last piece of other rubble, as in "rrtr".
    EXPECT_THAT(kinds, testing::MatchesRegex("r+t{24}"));
}

TEST_F(CrewPlayTest, AFingerLeadsToTheFreeTryWhichEndsAtTheStandAndDoesNotComeAgain)
{
    PlayTutorial();
    GoTo();
    Restart();
    const auto isCompleted = [this](const char* segment) {
        return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::ExpeditionWorkers, segment);
    };
    RunSeconds(3);
    PutWardenAt({10, 0, 8});
    TakePicture("stand");
    player.PlayUntil(
        "the try has begun", [&] { return isCompleted("expedition_workers_demo"); }, 20);
    ASSERT_EQ(Crew().FirstTryState().Value(), FirstTryState::InProgress);
    RunSeconds(7);
    PutWardenAt({10, 0, -3}); // from where he sees hardly any
    RunSeconds(1);
    TakePicture("markers");
    EXPECT_TRUE(AreAll(GroupWorkerStateType::Working));
    EXPECT_GT(Markers(), 0u);
    for (const HudMarker* marker : Scene::Current().FindComponents<HudMarker>()) {
        const Rect place = marker->Object().GetComponent<RectTransform>().ScreenRect();
        // The marker has to lie on the screen with its whole rectangle, not only with its centre,
        // though he stands far from the workers.
        EXPECT_TRUE(place.min.x >= 0 && place.min.y >= 0 && place.max.x <= Screen::Size().x &&
                    place.max.y <= Screen::Size().y);
    }

    Crew().DemoTimer()->SkipTimer(1000, false, 0);
    RunUntil("they are back", [this] { return Crew().FirstTryState().Value() == FirstTryState::Used; });
    EXPECT_EQ(Markers(), 0u);
    EXPECT_GT(Box().ItemsCount(), 0);

    // 200 is all that the box holds, and the crew has already brought something, so it is full
    // however much they gathered.
    Box().ForceAddItem("ResLog", 200);
    RunUntil(
        "the full box was shown", [&] { return isCompleted("expedition_workers_full_box"); }, 10);
    GoHome();
    GoTo();
    EXPECT_EQ(Crew().FirstTryState().Value(), FirstTryState::Used);
}

TEST_F(CrewPlayTest, AFreeTryThatIsLeftByDrivingHomeIsUsed)
{
    GoTo();
    Crew().StartTrial("first_try");
    GoHome();
    // The try is skipped while he is at home, so it must have been used up by his leaving or by
    // the timer, without the crew being there to walk back.
    Crew().DemoTimer()->SkipTimer(1000, false, 0);
    GoTo();
    EXPECT_EQ(Crew().FirstTryState().Value(), FirstTryState::Used);
}

TEST_F(CrewPlayTest, WhoIsHiredOnHisWayBackToTheStandGoesOnWorking)
{
    GoTo();
    Crew().StartTrial("first_try");
    RunSeconds(2);
    Crew().DemoTimer()->SkipTimer(1000, false, 0);
    // Long enough for the workers to be on their way to the stand, but not to have settled there.
    // The purchase then has to turn them round, and all of them must be at work 15 seconds later.
    RunSeconds(4);
    Purchase("crew_expedition_all");
    player.PlayFor(15);
    TakePicture("hired");
    EXPECT_TRUE(AreAll(GroupWorkerStateType::Working));
}

TEST_F(CrewPlayTest, InThePrisonTheHiredSitOnTheTruckAndTheOthersWaitAtTheStand)
{
    Resolve<FeaturesService>().EnableFeature(FeatureType::ExpeditionWorkers);
    const auto seated = [] {
        // A worker counts as seated when he is more than half a unit above the ground. Those at
        // the stand are lower.
        return std::ranges::count_if(Scene::Current().FindComponents<ExpeditionWorkerLevel>(),
                                     [](const auto* worker) { return worker->Object().Position().y > 0.5f; });
    };
    PutWardenAt({27, 0, -9.5f});
    RunSeconds(2);
    TakePicture("stand");
    EXPECT_EQ(seated(), 0);

    Purchase("crew_expedition_1");
    player.PlayFor(8);
    EXPECT_EQ(seated(), 1);

    Crew().UpgradeWorkersLevel(3);
    // The seats must also be right when the prison is loaded with three hired, not only when
    // someone is hired before his eyes.
    Restart();
    PutWardenAt({12, 0, -10});
    TakePicture("truck");
    EXPECT_EQ(seated(), 3);
}

} // namespace Game
