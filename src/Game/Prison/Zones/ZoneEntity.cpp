#include "Game/Prison/Zones/ZoneEntity.h"

#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/Cleaning/CleanerStationEntity.h"
#include "Game/Prison/Rooms/Registration/RegistrationRoomEntity.h"
#include "Game/Prison/Zones/BusStopEntity.h"
#include "Game/Prison/Zones/GatesEntity.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

// NOT BUILT YET. These lists of the records get no entities, and stand in the level only as scenery.
// Each takes its place among the others in the order of its record.
//
//   of a stage   TrashBoxConfig, PlaceForSpawnInstantOffers, DestructibleObjectConfigs
//   of the zone  NeedsRooms, ProductionRooms, WorkbenchConfigs, WorkshopConfigs, OfficeRooms, SupplyRooms,
//                RadioTowers, ProductionStations, ExpeditionCars, FlamethrowerPickups, PathBlockers, GasStations,
//                BoosterPlaces, GroupWorkersStands, ExpeditionWorkersBoxes, Mines, CaravanCars, CaravanHubs

namespace Game {

namespace {

/// One entity for each record, which comes after `leading` among its arguments. Some have ended by the time they stand.
template <class Entity, class Config, class... Leading>
std::vector<Ref<Entity>> SpawnAll(BaseDisposable& owner, const std::vector<Config>& configs, const Leading&... leading)
{
    std::vector<Ref<Entity>> entities;
    for (const Config& config : configs)
        entities.emplace_back(owner.AddDisposable(Spawn<Entity>(leading..., config)));
    return entities;
}

} // namespace

ZoneStageEntity::ZoneStageEntity(SceneObject& view, const std::string& zoneId, const ZoneStageConfig& config)
    : StageEntity(view)
{
    SpawnAll<RegistrationRoomEntity>(*this, config.RegistrationRoom);
    SpawnAll<CleanerStationEntity>(*this, config.CleanerStations, zoneId);
}

ZoneEntity::ZoneEntity(const ZoneConfig& config) : StagedEntity(TargetType::Zone, config.ID), _config(config) {}

void ZoneEntity::Build()
{
    auto& condition = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.ZoneStages),
        [this](const std::string& id) { return GetDestructibleObjectEntityByID(id); }));

    CreateView<ZoneView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.ZoneStages,
                  .initialStageIndex = _config.InitialStageIndex,
                  .stagePassed = [this](int stageIndex) { ClearRubbleOf(stageIndex); },
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = condition});
    CreateRooms();
}

void ZoneEntity::CreateRooms()
{
    _cells = SpawnAll<CellEntity>(*this, _config.Cells, Id());
    _fogEntities = SpawnAll<FogOfDestructibleEntity>(*this, _config.FogOfDestructibleConfigs);
    SpawnAll<GatesEntity>(*this, _config.GatesConfig);
    SpawnAll<BusStopEntity>(*this, _config.BusStops);
    SpawnAll<ItemPickupEntity>(*this, _config.ItemPickups);
}

Owned<StageEntity> ZoneEntity::CreateStage(int stageIndex, SceneObject& view)
{
    return Make<ZoneStageEntity>(view, Id(), _config.ZoneStages[stageIndex]);
}

void ZoneEntity::ClearRubbleOf(int stageIndex)
{
    _destructibles->MarkDestroyed(_config.ZoneStages[stageIndex].DestructibleObjectConfigs);
}

DestructibleObjectEntity* ZoneEntity::GetDestructibleObjectEntityByID(const std::string& objectId) const
{
    for (const auto& [index, stage] : BuiltStages()) {
        for (const auto& object : static_cast<const ZoneStageEntity&>(*stage).DestructibleObjects()) {
            if (object && object->Id() == objectId)
                return object.Get();
        }
    }
    return nullptr;
}

} // namespace Game
