#include "Engine/Animation/Animator.h"
#include "Engine/Core/Files.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Production/ProductionRoomEntity.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/SceneSaveService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/ProductionFixture.h"

namespace Game {
namespace {

/// What halls and stations can do, and no level asks of them.
class UnusualStationsPlayTest : public ProductionFixture {
protected:
    /// The sections know it, and the prison has none.
    static constexpr const char* Spare = "Expedition_StationCoal_1";

    void SetUp() override
    {
        Content::SetOverlay(_overlay.Path());
        Open();
        config = Station(Debarker).Config();
        config.ID = Spare;
        config.Position.z -= 4;
        config.Accumulator.ID = "SpareStore";
        config.ItemStack->ID = "SparePile";

        stranger = *Station(WaterTower).Config().RescuableWorker;
        stranger.ID = "Stranger_1";
        Resolve<UpgradesV2Content>().Buildings[Spare] = Resolve<UpgradesV2Content>().Buildings.at(Debarker);
    }

    ~UnusualStationsPlayTest() override { Content::SetOverlay({}); }

    void Author(const std::string& file, std::string_view json) { WriteFile(_overlay.Path() / file, json); }

    void ChangeTemplate(std::string_view children)
    {
        Author("templates/Spare.json",
               fmt::format(R"({{"base": "{}", "children": {{{}}}}})", config.TemplateLink.Path(), children));
        config.TemplateLink = AssetLink<Template>("templates/Spare.json");
    }

    ProductionStationEntity& PlaceBuilt()
    {
        Resolve<UpgradesService>().SetStageIndex(Spare, 1);
        return Place<ProductionStationEntity>(config);
    }

    ProductionStationConfig config;
    RescuableWorkerConfig stranger;
    ProductionRoomConfig hall;

private:
    TemporaryFolder _overlay;
};

TEST_F(UnusualStationsPlayTest, AStationWaitsForAWorkerElsewhereWhoeverIsBuiltFirst)
{
    config.OuterRescuableWorkerId = stranger.ID;
    for (const bool isRescuedBefore : {false, true}) {
        for (const bool isWorkerFirst : {false, true}) {
            SCOPED_TRACE(fmt::format("rescued before: {}, worker first: {}", isRescuedBefore, isWorkerFirst));
            if (isRescuedBefore)
                Resolve<UpgradesService>().UnlockWorkerByTutorial(stranger.ID);

            RescuableWorkerEntity* worker = isWorkerFirst ? &Place<RescuableWorkerEntity>(stranger) : nullptr;
            ProductionStationEntity& station = PlaceBuilt();
            if (!worker) {
                EXPECT_FALSE(station.AccumulatorEntity());
                worker = &Place<RescuableWorkerEntity>(stranger);
            }
            EXPECT_EQ(station.AccumulatorEntity() != nullptr, isRescuedBefore);

            worker->ForceMoveToRescue();
            EXPECT_TRUE(station.AccumulatorEntity());
            station.Dispose();
            worker->Dispose();
        }
    }
}

TEST_F(UnusualStationsPlayTest, ASiteWithoutAnEffectFallsSilentAndUnlocksAtOnce)
{
    ChangeTemplate(R"("Stage0/BuildingVfxSpawnPoint": null)");
    auto& station = Place<ProductionStationEntity>(config);
    GoBefore(Debarker);
    station.Stages().KeyUpgrade().ActiveUpgrade()->StartUpgrade();
    RunUntil("it hums", [this] { return Resolve<IAudioService>().IsSoundPlaying(Sounds::ConstructionIdle); });

    Resolve<UpgradesService>().UnlockStageByTutorial({Spare, 0});
    station.Stages().KeyUpgrade().CompleteUpgrade();
    EXPECT_TRUE(station.AccumulatorEntity());
    RunSeconds(0.5);
    EXPECT_FALSE(Resolve<IAudioService>().IsSoundPlaying(Sounds::ConstructionIdle));
}

TEST_F(UnusualStationsPlayTest, AMachineWithClipsForStartCycleAndEndIsPosedByItsBatch)
{
    Author("animators/Spare.json", R"({
        "States": [{"Name": "Idle", "Clip": "Nap"}, {"Name": "WorkStart", "Clip": "Up"},
                   {"Name": "WorkCycle", "Clip": "Work"}, {"Name": "WorkEnd", "Clip": "Down"}],
        "Clips": {"Nap": {"log": [{"At": 0, "Scale": 1}, {"At": 2, "Scale": 0.9}]},
                  "Up": {"log": [{"At": 0, "Scale": 1}, {"At": 1, "Scale": 2}]},
                  "Down": {"log": [{"At": 0, "Scale": 2}, {"At": 0.5, "Scale": 1}]}}})");
    ChangeTemplate(R"("Stage1": {"ProductionStationStage1View": {"visibilityRenderer": "Model", "idleClip": "Nap",
                          "workStartClip": "Up", "workCycleClip": "Work", "workEndClip": "Down"}},
                      "Stage1/Model": {"Animator": {"controller": "animators/Spare.json"}})");
    GoBefore(Debarker);
    ProductionStationEntity& station = PlaceBuilt();
    auto& animator = station.AllViews().at(0)->GetComponentInChildren<Animator>();

    // A batch takes five seconds, the cycle two.
    station.AccumulatorEntity()->AddItem(3);
    const struct {
        double after;
        const char* state;
        float share;
    } poses[] = {{0.5, "WorkStart", 0.5f}, {1, "WorkCycle", 0.25f}, {2.5, "WorkCycle", 0.5f}, {0.75, "WorkEnd", 0.5f}};
    for (const auto& [after, state, share] : poses) {
        RunSeconds(after);
        EXPECT_EQ(animator.CurrentState().Text(), state);
        EXPECT_NEAR(animator.NormalizedTime(), share, 0.15) << state;
    }
    RunSeconds(1);
    EXPECT_TRUE(animator.IsInState("Idle"));
}

TEST_F(UnusualStationsPlayTest, AHallCannotBeBoughtWhileItsOwnRubbleStands)
{
    const ConfigCache& records = Resolve<ConfigSearchService>().ConfigCache();
    hall = *records.ProductionRooms.front();
    Resolve<UpgradesV2Content>().Buildings["SpareHall"] = Resolve<UpgradesV2Content>().Buildings.at(hall.ID);
    hall.ID = "SpareHall";
    auto& rubble = hall.ProductionRoomStageConfigs[0].DestructibleObjectConfigs;
    Bitmask& destroyed = Resolve<SceneSaveService>().EditSceneState().DestroyedObjectsMask;
    destroyed = Bitmask(static_cast<int>(destroyed.Bits().size()));
    for (const int number : {0, 1}) {
        DestructibleObjectConfig& piece = rubble.emplace_back(*records.DestructibleObjects.front());
        piece.ID = fmt::format("SpareHall_Piece_{}", number);
        piece.BitIndex = number;
    }
    auto& tracker = Resolve<DestructibleObjectsTrackerService>();
    tracker.AddDestroyedObject(rubble[0]);

    const auto& room = Place<ProductionRoomEntity>(hall);
    RunFrames(5);
    const auto& isBlocked = room.Stages().ConditionHelperOrNull()->ReceivingBlocked();
    EXPECT_FALSE(room.GetDestructibleObjectEntityByID(rubble[0].ID));
    EXPECT_TRUE(room.GetDestructibleObjectEntityByID(rubble[1].ID));
    EXPECT_TRUE(isBlocked.Value());

    tracker.AddDestroyedObject(rubble[1]);
    EXPECT_FALSE(isBlocked.Value());
}

} // namespace
} // namespace Game
