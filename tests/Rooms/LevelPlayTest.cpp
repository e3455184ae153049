#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Navigation/NavMesh.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Zones/LevelEnvironmentService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Levels/LevelEnvironmentView.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/FullPrison.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::HasSubstr;

class LevelPlayTest : public GameFixture {
protected:
    const ConfigCache& Records() const { return Resolve<ConfigSearchService>().ConfigCache(); }

    float BusDistanceToStop() const
    {
        return glm::distance(FindOrNull<LevelEnvironmentView>()->BusTransform().Position(),
                             Resolve<LevelConfig>().LevelEnvironmentConfig.BusConfig.Position);
    }

    void ExpectReachable(std::string_view what, Vector3 spot) const
    {
        NavPath path;
        const Vector3 start = Resolve<LevelConfig>().PrisonerSpawnPosition;
        ASSERT_EQ(NavMesh::Current().FindPath(start, spot, path), PathStatus::Complete) << what;
        EXPECT_LT(glm::distance(path.corners.front(), start), 0.02f);
        EXPECT_LT(glm::distance(path.corners.back(), spot), 0.02f) << what << " lies in an obstacle";
    }

    void ExpectReachable(const std::vector<QueueConfig>& queues) const
    {
        for (const QueueConfig& queue : queues)
            for (const QueuePositionConfig& position : queue.QueuePositions)
                ExpectReachable(position.ID, position.Position);
    }

    void ExpectReachable(const CellPlaceConfig& bed) const
    {
        ExpectReachable(bed.ID, bed.PrisonerInteractionPosition);
        for (const CleaningPointConfig& dirt : bed.CleaningPoints)
            ExpectReachable(dirt.ID, dirt.InteractionPosition);
    }

    /// Where the warden ends, who tries to go west for a while.
    Vector3 PushWest()
    {
        Steer(-Axis::Right);
        RunSeconds(3);
        StandStill();
        return Warden().Object().Position();
    }
};

TEST_F(LevelPlayTest, TheBusArrivesOnceAndThenStandsAtItsStop)
{
    StartAndLoad();
    EXPECT_GT(BusDistanceToStop(), 10);

    const Task<> arrival = Resolve<LevelEnvironmentService>().PlayBusArrivingAsync({});
    RunSeconds(1);
    EXPECT_EQ(Resolve<LevelCameraService>().CameraState(), CameraState::FollowNpc);
    TakePicture("on-the-road");
    RunUntil(
        "the bus has arrived", [&] { return arrival.IsDone(); }, 5);
    EXPECT_LT(BusDistanceToStop(), 0.01f);
    TakePicture("at-the-stop");
    RunUntil(
        "the camera is back", [&] { return !Resolve<LevelCameraService>().Animating(); }, 5);

    KillAndRestart();
    EXPECT_LT(BusDistanceToStop(), 0.01f);
    EXPECT_TRUE(Resolve<LevelEnvironmentService>().PlayBusArrivingAsync({}).IsDone());
}

TEST_F(LevelPlayTest, AnArrivalThatIsCancelledFreesTheCameraAndComesAgain)
{
    StartAndLoad();
    BaseDisposable step;
    Resolve<LevelEnvironmentService>().PlayBusArrivingAsync(step.Token()).Forget();
    RunSeconds(1);
    step.Dispose();
    RunUntil(
        "the camera is back", [&] { return !Resolve<LevelCameraService>().Animating(); }, 2);

    Restart();
    EXPECT_GT(BusDistanceToStop(), 10);

    Resolve<LevelEnvironmentService>().SetBusArrived();
    EXPECT_LT(BusDistanceToStop(), 0.01f);
}

TEST_F(LevelPlayTest, EverySpotOfAFinishedPrisonCanBeReached)
{
    EditPreferences([](Preferences& preferences) { SaveFullPrison(preferences); });
    StartAndLoad();
    ASSERT_EQ(Resolve<EntitySearchService>().GetEntities(TargetType::Cell).size(), 43u);

    const LevelConfig& level = Resolve<LevelConfig>();
    ExpectReachable("the prisoners' exit", level.PrisonerExitPosition);
    ExpectReachable("the start", level.PlayerStartPosition);
    ExpectReachable("the first start", level.PlayerTutorialStartPosition);
    for (const auto& [id, result] : Records().ResultById)
        for (const Vector3& spot : {result.CurrencyReceiverPosition, result.ActionPointPosition})
            if (spot != Vector3(0))
                ExpectReachable(id, spot);
    for (const RegistrationRoomConfig* room : Records().RegistrationRooms) {
        ExpectReachable(room->QueueConfigs);
        ExpectReachable(room->StackOfMoneyConfig.ID, room->StackOfMoneyConfig.Position);
    }
    for (const RegistrationPlaceConfig* desk : Records().RegistrationPlaces)
        for (const PhotoCameraConfig& camera : desk->StageConfigs.back().PhotoCameras)
            ExpectReachable(camera.ID, camera.PrisonerInteractionPosition);
    for (const CleanerStationConfig* station : Records().CleanerStations)
        ExpectReachable(station->ID, station->StagesConfigs.back().Position);
    for (const CellConfig* cell : Records().Cells) {
        ExpectReachable(cell->Queues);
        for (const CellStageConfig& stage : cell->CellStages)
            for (const CellPlaceConfig& bed : stage.CellPlaces)
                ExpectReachable(bed);
    }
    for (const NeedsRoomConfig* room : Records().NeedsRooms) {
        ExpectReachable(room->ID, room->StackOfMoneyConfig.Position);
        for (const NeedsRoomStageConfig& stage : room->NeedsRoomStageConfigs) {
            ExpectReachable(stage.Queues);
            for (const NeedsPlaceConfig& place : stage.Places)
                ExpectReachable(place.ID, Flat(place.PrisonerPosition));
        }
    }
    for (const ShelfConfig* shelf : Records().Shelves) {
        ExpectReachable(shelf->ID, shelf->ItemProvider.Position);
        if (shelf->ItemReceiverConfig.CarryType != CarryType::None)
            ExpectReachable(shelf->ID, shelf->ItemReceiverConfig.Position);
    }
    for (const SupplyUnitConfig* unit : Records().SupplyUnits) {
        ExpectReachable(unit->ID, unit->ActionPoint.Position);
        ExpectReachable(unit->ProductionWorker->ID, unit->ProductionWorker->SpawnPosition);
    }
    for (const RescuableWorkerConfig* worker : Records().RescuableWorkers)
        for (const Vector3& spot : {worker->StartPosition, worker->WorkPosition, worker->ActionPoint.Position})
            ExpectReachable(worker->ID, spot);
    WalkTo({0, 0, 15});
    TakePicture("finished");
}

TEST_F(LevelPlayTest, FogKeepsTheWardenOutUntilItHasLiftedForGood)
{
    const auto fogOrNull = [&] {
        return Resolve<EntitySearchService>().GetEntityOrNull<FogOfDestructibleEntity>(TargetType::FogOfDestructible,
                                                                                       "BlackoutZoneBOutdoor");
    };
    StartAndLoad();
    WalkTo({-3, 0, 9.5f});
    EXPECT_GT(PushWest().x, -6);
    TakePicture("at-the-fog");

    fogOrNull()->Hide();
    RunUntil(
        "the fog is gone", [&] { return !fogOrNull(); }, 1);
    EXPECT_LT(PushWest().x, -10);

    KillAndRestart();
    EXPECT_EQ(fogOrNull(), nullptr);
}

TEST_F(LevelPlayTest, TheWardenWalksRoundThePolesOfTheCaravansBunting)
{
    EditPreferences([](Preferences& preferences) { SaveFullPrison(preferences); });
    StartAndLoad();
    PutWardenAt({-12, 0, -2.6f});
    EXPECT_GT(std::abs(PushWest().z + 2.6f), 0.2f) << "He has walked through them";
}

TEST_F(LevelPlayTest, ThePriceOfTheGatesDoesNotCoverTheWarden)
{
    StartAndLoad();
    Resolve<UpgradesService>().UnlockStageByTutorial({"EntranceGates", 0});
    for (const Vector3& place : {Vector3(0, 0, -9), Vector3(1, 0, -11), Vector3(0, 0, -12.4f)}) {
        PutWardenAt(place);
        TakePicture(fmt::format("from{}", place.z));
        const Rect bubble =
            WaitFor<KeyUpgradeTooltip>().Object().Find("Root/Body/Bubble").GetComponent<RectTransform>().ScreenRect();
        EXPECT_TRUE(bubble.Intersection(StaysSeen::WalkerOrNull()->ScreenRect()).IsEmpty());
    }
}

TEST_F(LevelPlayTest, ATargetOnAnotherLevelLiesAtTheWayOut)
{
    const Target cell{"Prison_1", TargetType::Cell, "1_1_Cell_1"};
    StartAndLoad();
    EXPECT_EQ(Resolve<ConfigSearchService>().GetConfig(cell).Position, Vector3(-4, 0, 14));
    EXPECT_THAT(ErrorOf([&] { Resolve<ConfigSearchService>().GetConfig(TargetType::Cell, "Cell_7"); }),
                HasSubstr("No config found for id 'Cell_7' (target type Cell)"));
    const auto car = Resolve<ConfigSearchService>().GetConfig({"Any_Expedition", TargetType::ExitPoint, "Any"});
    EXPECT_TRUE(car.WrongLevel);
    EXPECT_EQ(car.Id, "ExpeditionCar");
    EXPECT_EQ(car.Position, Vector3(12, 0, -6));

    Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
    RunUntilGameplay();
    const auto& search = Resolve<ConfigSearchService>();
    const Vector3 exit = Resolve<LevelConfig>().ExitPosition;
    EXPECT_TRUE(search.GetConfig(cell).WrongLevel);
    EXPECT_EQ(search.GetConfig(cell).GetPosition(NavigationPositionSelect::CurrencyReceiver), exit);
    EXPECT_FALSE(search.GetConfig({"Any_Expedition", TargetType::Zone, "Expedition_2_Zone"}).WrongLevel);
    EXPECT_EQ(search.GetConfig({"Any_Expedition", TargetType::ExitPoint, "Any"}).Position, exit);
}

} // namespace
} // namespace Game
