/*
 * Builds a zone from its record: its view, then its stages, then the rooms that stand on it
 * whatever its stage. The stage machinery calls back into the zone, through `CreateStage` for a
 * new stage and through `ClearRubbleOf` for one that is passed. Destructible objects of the stages
 * gather in `_rubble`, where the condition helper finds them by id. Rooms that belong to a single
 * stage are spawned by `ZoneStageEntity` instead.
 */
#include "Game/Prison/Zones/ZoneEntity.h"

#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/AirDrops/RadioTowerEntity.h"
#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Production/Mine/MineEntity.h"
#include "Game/Prison/Production/ProductionRoomEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/Cleaning/CleanerStationEntity.h"
#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"
#include "Game/Prison/Rooms/Office/OfficeRoomEntity.h"
#include "Game/Prison/Rooms/Registration/RegistrationRoomEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyRoomEntity.h"
#include "Game/Prison/Rooms/Supply/TrashBoxEntity.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/FlamethrowerPickupEntity.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/Prison/Tools/WorkbenchEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Prison/Workshop/WorkshopEntity.h"
#include "Game/Prison/Zones/BusStopEntity.h"
#include "Game/Prison/Zones/GatesEntity.h"
#include "Game/Prison/Zones/IInstantOfferPlaces.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Destruction/PathBlockerEntity.h"
#include "Game/World/Levels/SpawnAll.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

namespace Game {

// Everything is spawned with the stage as first argument, where `CreateRooms` passes the zone. So
// these rooms come with their stage, not with the zone.
ZoneStageEntity::ZoneStageEntity(SceneObject& view, const std::string& zoneId, const ZoneStageConfig& config)
    : StageEntity(view)
{
    SpawnAll<RegistrationRoomEntity>(*this, config.RegistrationRoom);
    SpawnAll<CleanerStationEntity>(*this, config.CleanerStations, zoneId);
    TrashBoxEntity::AddAll(*this, config.TrashBoxConfig);
    // Offer places are no entities of the stage. They are handed one by one to the injected
    // `_offerPlaces`.
    for (const PlaceForSpawnInstantOfferConfig& place : config.PlaceForSpawnInstantOffers)
        _offerPlaces->AddInstantOfferSpawnPoint(place);
}

// Keeps a reference to the record, which must therefore outlive the zone. Nothing is spawned
// before `Build`.
ZoneEntity::ZoneEntity(const ZoneConfig& config) : StagedEntity(TargetType::Zone, config.ID), _config(config) {}

void ZoneEntity::Build()
{
    // Comes first because `CreateStages` takes it. No rubble has been spawned yet at this point,
    // so the helper gets a function and not the objects: each call searches what `_rubble` holds
    // by then.
    auto& condition = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.ZoneStages),
        [this](const std::string& id) { return GetDestructibleObjectEntityByID(id); }));

    CreateView<ZoneView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    // Stage indexes count from 0 into `_config.ZoneStages`, here as in `CreateStage` and
    // `ClearRubbleOf`. With three stages they run from 0 to 2, and all three places must go on
    // using the same list.
    CreateStages({.stages = _config.ZoneStages,
                  .initialStageIndex = _config.InitialStageIndex,
                  .stagePassed = [this](int stageIndex) { ClearRubbleOf(stageIndex); },
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = condition});
    CreateRooms();
}

void ZoneEntity::CreateRooms()
{
    // Kept for `Cells()`. The cells also get the zone's id, which the other rooms here do without.
    _cells = SpawnAll<CellEntity>(*this, _config.Cells, Id());
    SpawnAll<NeedsRoomEntity>(*this, _config.NeedsRooms);
    SpawnAll<ProductionRoomEntity>(*this, _config.ProductionRooms);
    // Kept for `FogEntities()` and for the booster places below.
    _fogEntities = SpawnAll<FogOfDestructibleEntity>(*this, _config.FogOfDestructibleConfigs);
    SpawnAll<WorkbenchEntity>(*this, _config.WorkbenchConfigs);
    SpawnAll<WorkshopEntity>(*this, _config.WorkshopConfigs);
    SpawnAll<GatesEntity>(*this, _config.GatesConfig);
    SpawnAll<OfficeRoomEntity>(*this, _config.OfficeRooms);
    SpawnAll<SupplyRoomEntity>(*this, _config.SupplyRooms);
    SpawnAll<BusStopEntity>(*this, _config.BusStops);
    SpawnAll<RadioTowerEntity>(*this, _config.RadioTowers);
    SpawnAll<ProductionStationEntity>(*this, _config.ProductionStations);
    SpawnAll<ExpeditionCarEntity>(*this, _config.ExpeditionCars);
    SpawnAll<ItemPickupEntity>(*this, _config.ItemPickups);
    SpawnAll<FlamethrowerPickupEntity>(*this, _config.FlamethrowerPickups);
    // Blockers do not go through `SpawnAll`: each is made, handed to the zone to dispose of, and
    // then built by an explicit call.
    for (const PathBlockerConfig& blocker : _config.PathBlockers)
        AddDisposable(Make<PathBlockerEntity>(blocker)).Build();
    SpawnAll<GasStationEntity>(*this, _config.GasStations);
    // Must stay below the spawning of the fog. Moved above it, the booster places would be handed
    // a list that is still empty.
    SpawnAll<BoosterPlaceEntity>(*this, _config.BoosterPlaces, _fogEntities);
    SpawnAll<GroupWorkersStandEntity>(*this, _config.GroupWorkersStands);
    SpawnAll<ExpeditionWorkersBoxEntity>(*this, _config.ExpeditionWorkersBoxes);
    SpawnAll<MineEntity>(*this, _config.Mines);
    SpawnAll<CaravanCarEntity>(*this, _config.CaravanCars);
    SpawnAll<CaravanHubEntity>(*this, _config.CaravanHubs);
}

// The caller receives the stage as its owner, but the rubble goes into the zone's own `_rubble`,
// so that it can be found by id across stages. The stage's constructor runs first, so its rooms
// are spawned before the rubble.
Owned<StageEntity> ZoneEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<ZoneStageEntity>(view, Id(), _config.ZoneStages[stageIndex]);
    _rubble.Spawn(_config.ZoneStages[stageIndex].DestructibleObjectConfigs);
    Celebrate(_config.Position);
    return stage;
}

// Works from the stage's records and not from `_rubble`, so the call does not depend on which
// objects have been spawned.
void ZoneEntity::ClearRubbleOf(int stageIndex)
{
    _destructibles->MarkDestroyed(_config.ZoneStages[stageIndex].DestructibleObjectConfigs);
}

// Searches only what `CreateStage` has spawned, not the records of stages still to come. An id
// that is found now can give null later, so look it up anew instead of keeping the pointer.
DestructibleObjectEntity* ZoneEntity::GetDestructibleObjectEntityByID(const std::string& objectId) const
{
    return _rubble.FindOrNull(objectId);
}

} // namespace Game
