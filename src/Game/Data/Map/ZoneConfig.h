#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/Data/Map/BusStopConfig.h"
#include "Game/Data/Map/CaravanCarConfig.h"
#include "Game/Data/Map/CaravanHubConfig.h"
#include "Game/Data/Map/CellConfig.h"
#include "Game/Data/Map/CleanerStationConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/ExpeditionCarConfig.h"
#include "Game/Data/Map/ExpeditionWorkersBoxConfig.h"
#include "Game/Data/Map/FlamethrowerPickupConfig.h"
#include "Game/Data/Map/FogOfDestructibleConfig.h"
#include "Game/Data/Map/GasStationConfig.h"
#include "Game/Data/Map/GatesConfig.h"
#include "Game/Data/Map/GroupWorkersStandConfig.h"
#include "Game/Data/Map/ItemPickupConfig.h"
#include "Game/Data/Map/MineConfig.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Map/OfficeRoomConfig.h"
#include "Game/Data/Map/PathBlockerConfig.h"
#include "Game/Data/Map/PlaceForSpawnInstantOfferConfig.h"
#include "Game/Data/Map/ProductionRoomConfig.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Data/Map/RadioTowerConfig.h"
#include "Game/Data/Map/RegistrationRoomConfig.h"
#include "Game/Data/Map/SupplyRoomConfig.h"
#include "Game/Data/Map/TrashBoxConfig.h"
#include "Game/Data/Map/WorkbenchConfig.h"
#include "Game/Data/Map/WorkshopConfig.h"

namespace Game {

struct ZoneStageConfig : BaseStageConfig {
    std::vector<RegistrationRoomConfig> RegistrationRoom;
    std::vector<CleanerStationConfig> CleanerStations;
    std::vector<Game::TrashBoxConfig> TrashBoxConfig;
    std::vector<PlaceForSpawnInstantOfferConfig> PlaceForSpawnInstantOffers;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(ZoneStageConfig, (BaseStageConfig),
                      (RegistrationRoom, CleanerStations, TrashBoxConfig, PlaceForSpawnInstantOffers,
                       DestructibleObjectConfigs))

/// A piece of the map with all that stands on it. The lists are built in this order.
struct ZoneConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    std::vector<ZoneStageConfig> ZoneStages;
    std::vector<CellConfig> Cells;
    std::vector<NeedsRoomConfig> NeedsRooms;
    std::vector<ProductionRoomConfig> ProductionRooms;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    std::vector<FogOfDestructibleConfig> FogOfDestructibleConfigs;
    std::vector<WorkbenchConfig> WorkbenchConfigs;
    std::vector<WorkshopConfig> WorkshopConfigs;
    std::vector<Game::GatesConfig> GatesConfig;
    std::vector<OfficeRoomConfig> OfficeRooms;
    std::vector<SupplyRoomConfig> SupplyRooms;
    std::vector<BusStopConfig> BusStops;
    std::vector<RadioTowerConfig> RadioTowers;
    std::vector<ProductionStationConfig> ProductionStations;
    std::vector<ExpeditionCarConfig> ExpeditionCars;
    std::vector<ItemPickupConfig> ItemPickups;
    std::vector<FlamethrowerPickupConfig> FlamethrowerPickups;
    std::vector<PathBlockerConfig> PathBlockers;
    std::vector<GasStationConfig> GasStations;
    std::vector<BoosterPlaceConfig> BoosterPlaces;
    std::vector<GroupWorkersStandConfig> GroupWorkersStands;
    std::vector<ExpeditionWorkersBoxConfig> ExpeditionWorkersBoxes;
    std::vector<MineConfig> Mines;
    std::vector<CaravanCarConfig> CaravanCars;
    std::vector<CaravanHubConfig> CaravanHubs;

    /// All its rubble: that of its stages and their registration rooms, then of cells, rooms of needs, halls, offices.
    std::vector<const DestructibleObjectConfig*> GetDestructibleObjectConfigs() const;
};
BOOST_DESCRIBE_STRUCT(ZoneConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, TemplateLink, ZoneStages, Cells, NeedsRooms,
                       ProductionRooms, CurrencyReceiverPlace, FogOfDestructibleConfigs, WorkbenchConfigs,
                       WorkshopConfigs, GatesConfig, OfficeRooms, SupplyRooms, BusStops, RadioTowers,
                       ProductionStations, ExpeditionCars, ItemPickups, FlamethrowerPickups, PathBlockers, GasStations,
                       BoosterPlaces, GroupWorkersStands, ExpeditionWorkersBoxes, Mines, CaravanCars, CaravanHubs))

} // namespace Game
