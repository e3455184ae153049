/*
 * Builds a room stage by stage, and each stage owns the shelves, supply units and trash boxes that
 * its config lists. The shelves are spawned before the units, because each unit is given the shelf
 * that it fills. A config that does not fit together throws while the stage is created.
 */
#include "Game/Prison/Rooms/Supply/SupplyRoomEntity.h"

#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Prison/Rooms/Supply/TrashBoxEntity.h"

namespace Game {

namespace {

/// Here an item is only stored. Its uses are counted where prisoners take it.
constexpr int ProvidesPerItem = 1;

// The first match wins, so of two shelves with the same need the later one gets no unit by that
// need. A shelf that lists several needs can serve several units.
ShelfEntity& ShelfFor(const SupplyUnitConfig& unit, const std::vector<Ref<ShelfEntity>>& shelves)
{
    for (const Ref<ShelfEntity>& shelf : shelves)
        if (std::ranges::count(shelf->Config().NeedsTypes, unit.NeedsType) > 0)
            return *shelf;
    throw std::runtime_error("No shelf in the stage of the supply unit '" + unit.ID + "' serves its NeedsType.");
}

} // namespace

void SupplyRoomEntity::Build()
{
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages, .initialStageIndex = _config.InitialStageIndex});
}

Owned<StageEntity> SupplyRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    // Throws if the index has no stage in the config.
    const SupplyRoomStageConfig& config = _config.Stages.at(stageIndex);
    auto stage = Make<StageEntity>(view);

    // Only for the lookup by the units below; the stage owns the shelves.
    std::vector<Ref<ShelfEntity>> shelves;
    for (const ShelfConfig& shelf : config.Shelves) {
        // The first need alone decides what the shelf stores, even if it lists more. FirstNeedOf
        // throws if there is none.
        const CarryType goods = _needsRoomsContent->GetNeedsRoomByType(FirstNeedOf(shelf)).CarryingCarryType;
        shelves.emplace_back(stage->AddDisposable(Spawn<ShelfEntity>(shelf, ProvidesPerItem, goods)));
    }
    for (const SupplyUnitConfig& unit : config.SupplyUnits)
        stage->AddDisposable(Spawn<SupplyUnitEntity>(unit, ShelfFor(unit, shelves)));
    TrashBoxEntity::AddAll(*stage, config.TrashBoxConfig);
    return stage;
}

} // namespace Game
