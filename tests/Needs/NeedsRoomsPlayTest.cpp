#include "Engine/Animation/Animator.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/PrisonerIndicators.h"
#include "Game/Prison/Prisoners/StayEntities.h"
#include "Game/Prison/Rooms/Needs/NeedsPlaceEntity.h"
#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Story/Steps/PrisonerSteps.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/FullPrison.h"
#include "Support/NeedsFixture.h"

namespace Game {
namespace {

using enum PrisonerStateType;

constexpr const char* FirstAid = "FirstAidStation_1";
constexpr const char* Gym = "1_4_Gym_1";

/// How near a way comes to a point on the floor.
float DistanceOf(const NavPath& way, Vector3 point)
{
    float least = std::numeric_limits<float>::max();
    for (size_t next = 1; next < way.corners.size(); ++next) {
        const Vector3 from = way.corners[next - 1];
        const Vector3 leg = way.corners[next] - from;
        const Vector3 nearest = from + leg * Clamp01(glm::dot(point - from, leg) / SquaredLength(leg));
        least = std::min(least, glm::length(Flat(point - nearest)));
    }
    return least;
}

struct NeedsRoomsPlayTest : NeedsFixture {
    PrisonerContext& Context(int number) const { return Prisoner(number).Context(); }
    bool IsWatched() const { return Resolve<LevelCameraService>().CameraState() == CameraState::FollowNpc; }

    static bool Plays(const SceneObject& object, const char* state)
    {
        return object.GetComponentInChildren<Animator>().IsInState(state);
    }

    static auto PlacesAtWork()
    {
        return std::ranges::count_if(Scene::Current().FindComponents<NeedsPlaceView>(),
                                     [](const auto* place) { return Plays(place->Object(), "Work"); });
    }

    const NeedsRoomConfig& Room(const std::string& id) const
    {
        return Resolve<EntitySearchService>().GetEntity<NeedsRoomEntity>(TargetType::NeedsRoom, id).Config();
    }

    RescuableWorkerEntity& Nurse() const
    {
        return Resolve<EntitySearchService>().GetEntity<RescuableWorkerEntity>(TargetType::RescuableWorker, "Nurse_1");
    }
};

TEST_F(NeedsRoomsPlayTest, AGuestWaitsForARobeShowersPaysAndReturnsToHisBed)
{
    OpenPrison({Inmate(FirstBed)});
    ClearTheWay();
    Upgrade(Showers, 1);
    Shelf(LaundryShelf).ReceiveItems(1);
    WalkTo({9, 0, 10.5f});
    RunSeconds(10);
    PrisonerContext& guest = Context(1);
    EXPECT_FALSE(guest.HasRequirement()) << "Needs are not unlocked";

    Enable(FeatureType::SendPrisonerToNeeds);
    RunUntil("he queues", [&] { return guest.HasRequirement() && guest.IsInQueue.Value(); });
    const float restLeft = guest.RestingTimeLeft.Value();
    RunSeconds(10);
    TakePicture("waiting");
    EXPECT_TRUE(FindObjectOrNull("WarningIcon")) << "Whatever lies in the laundry";
    EXPECT_EQ(PileValue(ShowerPile), 0);

    Shelf(ShowerShelf).ReceiveItems(1);
    const int price = Resolve<PrisonersContent>().GetPrisoner(*guest.Save).RewardForNeedsRooms.at(0).Price;
    EXPECT_EQ(PileValue(ShowerPile), price);
    EXPECT_FALSE(FindObjectOrNull("WarningIcon"));
    RunUntil("he has a robe", [&] { return !guest.ItemCarryingEntity->Items().IsEmpty(); });
    RunUntilState(1, UsingNeedsPlace);
    RunSeconds(4);
    TakePicture("shower");
    EXPECT_TRUE(Plays(*guest.Transform, "Shower"));
    EXPECT_EQ(PlacesAtWork(), 1);
    EXPECT_NEAR(guest.CustomProgress.Value(), 0.5, 0.02);
    EXPECT_TRUE(FindOrNull<PrisonerIndicatorActivityView>());

    RunUntilState(1, RestingInCell);
    EXPECT_EQ(PlacesAtWork(), 0);
    EXPECT_EQ(guest.Bed().ID, FirstBed);
    EXPECT_NEAR(guest.RestingTimeLeft.Value(), restLeft, 0.05);
    EXPECT_EQ(guest.Satisfaction.Value(), 100);
    EXPECT_EQ(guest.Save->NeedsCompletedCount, 1);
    EXPECT_EQ(Shelf(ShowerShelf).AvailableProvidesCount(), 1);
    EXPECT_EQ(PileValue(ShowerPile), price);
}

TEST_F(NeedsRoomsPlayTest, InABusyPrisonEveryKindOfPlaceIsUsedInItsOwnWay)
{
    extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, FullPrisonLevel); };
    EditPreferences([](Preferences& preferences) {
        SaveFullPrison(preferences, 80);
        SaveNeedsInUse(preferences);
    });
    StartAndLoad();
    for (const auto& shelf : Resolve<EntitySearchService>().GetEntities<ShelfEntity>(TargetType::Shelf))
        shelf->ReceiveItems(7);

    const std::pair<const char*, std::vector<const char*>> cases[] = {
        {Showers, {"Shower"}},
        {"1_3_CanteenRoom_1", {"Eat"}},
        {FirstAid, {"MedAid"}},
        {Gym, {"TrainBench", "TrainBoards", "TrainHoop"}},
    };
    for (const auto& [room, states] : cases) {
        Warden().Object().SetPosition(Room(room).Position + Vector3(1, 0, -3));
        RunSeconds(1);
        for (const char* state : states) {
            const auto isDoneBy = [state](const auto& prisoner) { return Plays(*prisoner->Transform, state); };
            RunUntil(
                state, [&] { return std::ranges::any_of(Prisoners().ActivePrisoners.Items(), isDoneBy); }, 120);
        }
        RunSeconds(2);
        TakePicture(room);
    }
}

TEST_F(NeedsRoomsPlayTest, TheWayToEachPlaceLeadsRoundAllOthers)
{
    EditPreferences([](Preferences& preferences) {
        SaveFullPrison(preferences, 0);
        SaveNeedsInUse(preferences);
    });
    StartAndLoad();

    for (const char* id : {Showers, "1_3_CanteenRoom_1", FirstAid, Gym}) {
        const NeedsRoomConfig& room = Room(id);
        std::vector<NeedsPlaceConfig> places;
        for (const NeedsRoomStageConfig& stage : room.NeedsRoomStageConfigs)
            places.insert(places.end(), stage.Places.begin(), stage.Places.end());

        for (const NeedsPlaceConfig& goal : places) {
            SCOPED_TRACE(goal.ID);
            for (const Vector3& start :
                 {FirstShelfOf(room).ItemProvider.Position, room.CurrencyReceiverPlace->Position}) {
                NavPath way;
                ASSERT_EQ(NavMesh::Current().FindPath(start, goal.PrisonerPosition, way), PathStatus::Complete);
                EXPECT_LT(DistanceOf(way, goal.PrisonerPosition), 0.001f);
                for (const NeedsPlaceConfig& other : places)
                    EXPECT_TRUE(&other == &goal || DistanceOf(way, other.PrisonerPosition) > 0.55f) << other.ID;
            }
        }
    }
}

TEST_F(NeedsRoomsPlayTest, TheTutorialSendsSomebodyOnlyToASuppliedRoomAndWatchesHimForAWhile)
{
    OpenPrison({Inmate(FirstBed)});
    Upgrade(Showers, 1);

    SendPrisonerToNeedsStep step;
    step.Target = {"Prison_1", TargetType::NeedsRoom, Showers};
    step.MaximumFollowTime = 3;
    const auto processor = TutorialProcessorFabric::GetTutorialProcessor(step, "Main");

    const Task<> unsupplied = processor->ProcessAsync({});
    RunFrames(3);
    EXPECT_TRUE(unsupplied.IsDone());
    EXPECT_FALSE(Context(1).HasRequirement());

    Shelf(ShowerShelf).ReceiveItems(1);
    const Task<> supplied = processor->ProcessAsync({});
    RunUntil("the camera follows him", [&] { return IsWatched(); });
    EXPECT_EQ(Context(1).CurrentRequirement.Value(), NeedsRoomType::ShowerRoom);
    RunSeconds(2.5);
    EXPECT_TRUE(IsWatched());
    RunUntil(
        "the step is done", [&] { return supplied.IsDone(); }, 5);
    EXPECT_FALSE(IsWatched());
}

TEST_F(NeedsRoomsPlayTest, FirstAidIsBuiltGetsItsNurseAndTreatsTheOneWhomTheTutorialMadeSick)
{
    OpenPrison({Inmate(FirstBed)});
    ClearTheWay();
    const auto upgrade = [this]() -> auto&
    {
        return Resolve<EntitySearchService>().GetEntityById(FirstAid).Stages().KeyUpgrade();
    };
    upgrade().ActiveUpgrade()->StartUpgrade();
    KillAndRestart();
    upgrade().ActiveUpgrade()->StartUpgrade();
    WalkTo(Room(FirstAid).CurrencyReceiverPlace->Position);
    TakePicture("building");
    EXPECT_TRUE(FindObjectOrNull("Site/Scaffold"));
    upgrade().CompleteUpgrade();
    RunSeconds(4.1);
    EXPECT_FALSE(FindObjectOrNull("Site/Scaffold"));

    WalkTo(Room(FirstAid).Position);
    RunSeconds(0.5);
    TakePicture("no-nurse");
    EXPECT_TRUE(FindOrNull<RequirementNotMetTooltip>());
    Nurse().ActivateActionPoint();
    WalkTo(Nurse().Config().ActionPoint.Position);
    RunUntil("she is at her work", [&] { return Nurse().IsRescued(); });
    EXPECT_EQ(Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read("first_aid_unlock").size(), 1u);
    WalkTo(Room(FirstAid).Position);
    RunSeconds(0.5);
    EXPECT_FALSE(FindOrNull<RequirementNotMetTooltip>());

    PreparePrisonerToNeedsStep step;
    step.Target = {"Prison_1", TargetType::NeedsRoom, FirstAid};
    const auto processor = TutorialProcessorFabric::GetTutorialProcessor(step, "Main");
    const Task<> prepared = processor->ProcessAsync({});
    RunUntil("he is sick", [&] { return prepared.IsDone(); });
    EXPECT_EQ(Prisoner(1).State(), WaitingForSendToNeedsRoomFirstAidStationBeforeItAvailable);

    Shelf("FirstAidStations_Shelf_1").ReceiveItems(1);
    Enable(FeatureType::SendPrisonerToFirstAidStation);
    RunUntilState(1, UsingNeedsPlace);
    RunSeconds(1);
    TakePicture("treated");
    EXPECT_TRUE(Plays(Nurse().Transform(), "Work"));
    RunUntilState(1, MoveToCellPlace);
    RunFrames(2);
    EXPECT_FALSE(Plays(Nurse().Transform(), "Work"));
}

} // namespace
} // namespace Game
