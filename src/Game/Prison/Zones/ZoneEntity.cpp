#include "Game/Prison/Zones/ZoneEntity.h"

#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/AirDrops/SpawnRadioTowers.h"
#include "Game/Prison/Caravan/SpawnCaravan.h"
#include "Game/Prison/Expeditions/SpawnExpeditions.h"
#include "Game/Prison/Production/SpawnProduction.h"
#include "Game/Prison/Rooms/Cells/CellEntity.h"
#include "Game/Prison/Rooms/Cleaning/CleanerStationEntity.h"
#include "Game/Prison/Rooms/Registration/RegistrationRoomEntity.h"
#include "Game/Prison/Rooms/SpawnRooms.h"
#include "Game/Prison/Tools/SpawnTools.h"
#include "Game/Prison/Workers/SpawnStands.h"
#include "Game/Prison/Workshop/SpawnWorkshops.h"
#include "Game/Prison/Zones/BusStopEntity.h"
#include "Game/Prison/Zones/GatesEntity.h"
#include "Game/Prison/Zones/IInstantOfferPlaces.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Levels/SpawnAll.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

namespace Game {

ZoneStageEntity::ZoneStageEntity(SceneObject& view, const std::string& zoneId, const ZoneStageConfig& config)
    : StageEntity(view)
{
    SpawnAll<RegistrationRoomEntity>(*this, config.RegistrationRoom);
    SpawnAll<CleanerStationEntity>(*this, config.CleanerStations, zoneId);
    SpawnTrashBoxes(*this, config.TrashBoxConfig);
    for (const PlaceForSpawnInstantOfferConfig& place : config.PlaceForSpawnInstantOffers)
        _offerPlaces->AddInstantOfferSpawnPoint(place);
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
    SpawnNeedsRooms(*this, _config.NeedsRooms);
    SpawnProductionRooms(*this, _config.ProductionRooms);
    _fogEntities = SpawnAll<FogOfDestructibleEntity>(*this, _config.FogOfDestructibleConfigs);
    SpawnWorkbenches(*this, _config.WorkbenchConfigs);
    SpawnWorkshops(*this, _config.WorkshopConfigs);
    SpawnAll<GatesEntity>(*this, _config.GatesConfig);
    SpawnOfficeRooms(*this, _config.OfficeRooms);
    SpawnSupplyRooms(*this, _config.SupplyRooms);
    SpawnAll<BusStopEntity>(*this, _config.BusStops);
    SpawnRadioTowers(*this, _config.RadioTowers);
    SpawnProductionStations(*this, _config.ProductionStations);
    SpawnExpeditionCars(*this, _config.ExpeditionCars);
    SpawnAll<ItemPickupEntity>(*this, _config.ItemPickups);
    SpawnFlamethrowerPickups(*this, _config.FlamethrowerPickups);
    SpawnPathBlockers(*this, _config.PathBlockers);
    SpawnGasStations(*this, _config.GasStations);
    SpawnBoosterPlaces(*this, _config.BoosterPlaces, _fogEntities);
    SpawnGroupWorkersStands(*this, _config.GroupWorkersStands);
    SpawnExpeditionWorkersBoxes(*this, _config.ExpeditionWorkersBoxes);
    SpawnMines(*this, _config.Mines);
    SpawnCaravanCars(*this, _config.CaravanCars);
    SpawnCaravanHubs(*this, _config.CaravanHubs);
}

Owned<StageEntity> ZoneEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<ZoneStageEntity>(view, Id(), _config.ZoneStages[stageIndex]);
    _rubble.Spawn(_config.ZoneStages[stageIndex].DestructibleObjectConfigs);
    return stage;
}

void ZoneEntity::ClearRubbleOf(int stageIndex)
{
    _destructibles->MarkDestroyed(_config.ZoneStages[stageIndex].DestructibleObjectConfigs);
}

DestructibleObjectEntity* ZoneEntity::GetDestructibleObjectEntityByID(const std::string& objectId) const
{
    return _rubble.FindOrNull(objectId);
}

} // namespace Game
