/*
 * Holds the data from which a zone of the map is built: its stages, its rooms and whatever else
 * stands in it. The records are held by value, so a zone owns its whole tree and a copy of it
 * copies everything. Both structs are also described to Boost.Describe, which lets generic code
 * walk their members by name without knowing the types.
 */
#pragma once

#include "Game/AirDrops/RadioTowerConfig.h"
#include "Game/Caravan/CaravanCarConfig.h"
#include "Game/Caravan/CaravanHubConfig.h"
#include "Game/Destruction/DestructibleObjectConfig.h"
#include "Game/Destruction/FogOfDestructibleConfig.h"
#include "Game/Destruction/PathBlockerConfig.h"
#include "Game/Expeditions/ExpeditionCarConfig.h"
#include "Game/Expeditions/ExpeditionWorkersBoxConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Offers/PlaceForSpawnInstantOfferConfig.h"
#include "Game/Production/MineConfig.h"
#include "Game/Production/ProductionRoomConfig.h"
#include "Game/Production/ProductionStationConfig.h"
#include "Game/Rooms/Cells/CellConfig.h"
#include "Game/Rooms/Cleaning/CleanerStationConfig.h"
#include "Game/Rooms/Needs/NeedsRoomConfig.h"
#include "Game/Rooms/Office/OfficeRoomConfig.h"
#include "Game/Rooms/Registration/RegistrationRoomConfig.h"
#include "Game/Rooms/Supply/SupplyRoomConfig.h"
#include "Game/Rooms/Supply/TrashBoxConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"
#include "Game/Tools/BoosterPlaceConfig.h"
#include "Game/Tools/FlamethrowerPickupConfig.h"
#include "Game/Tools/GasStationConfig.h"
#include "Game/Tools/WorkbenchConfig.h"
#include "Game/Workers/GroupWorkersStandConfig.h"
#include "Game/Workshop/WorkshopConfig.h"
#include "Game/Zones/BusStopConfig.h"
#include "Game/Zones/GatesConfig.h"
#include "Game/Zones/ItemPickupConfig.h"

namespace Game {

// Adds to the common stage data what appears with a stage of a zone. `StageConfigs` copies only
// the `BaseStageConfig` part of such records, so these lists must be read from the zone's own
// `ZoneStages`, by the index that the stage callbacks receive.
struct ZoneStageConfig : BaseStageConfig {
    std::vector<RegistrationRoomConfig> RegistrationRoom;
    std::vector<CleanerStationConfig> CleanerStations;
    // The member has the same name as its type and hides it inside the struct, hence the `Game::`
    // before the type.
    std::vector<Game::TrashBoxConfig> TrashBoxConfig;
    std::vector<PlaceForSpawnInstantOfferConfig> PlaceForSpawnInstantOffers;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
// A new member must be added here too. Without that it still compiles, but code that goes through
// the description does not see it. The base stands in its own list, so its members are found
// through its own description.
BOOST_DESCRIBE_STRUCT(ZoneStageConfig, (BaseStageConfig),
                      (RegistrationRoom, CleanerStations, TrashBoxConfig, PlaceForSpawnInstantOffers,
                       DestructibleObjectConfigs))

/// A piece of the map with all that stands on it. The lists are built in this order.
struct ZoneConfig : BaseConfig {
    // Stays 0 unless it is set.
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    // From here on the order of the members matters, so a new list belongs where its objects
    // should be built, not simply at the end.
    std::vector<ZoneStageConfig> ZoneStages;
    std::vector<CellConfig> Cells;
    std::vector<NeedsRoomConfig> NeedsRooms;
    std::vector<ProductionRoomConfig> ProductionRooms;
    // Empty when the zone has no such place. It is the only member among the lists that holds at
    // most one record.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    std::vector<FogOfDestructibleConfig> FogOfDestructibleConfigs;
    std::vector<WorkbenchConfig> WorkbenchConfigs;
    std::vector<WorkshopConfig> WorkshopConfigs;
    // Qualified because the member bears the name of its type, as with `TrashBoxConfig` above.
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
// Names the members in the order in which they are declared. Keep both in step, since code that
// walks the description meets them in the order given here.
BOOST_DESCRIBE_STRUCT(ZoneConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, TemplateLink, ZoneStages, Cells, NeedsRooms,
                       ProductionRooms, CurrencyReceiverPlace, FogOfDestructibleConfigs, WorkbenchConfigs,
                       WorkshopConfigs, GatesConfig, OfficeRooms, SupplyRooms, BusStops, RadioTowers,
                       ProductionStations, ExpeditionCars, ItemPickups, FlamethrowerPickups, PathBlockers, GasStations,
                       BoosterPlaces, GroupWorkersStands, ExpeditionWorkersBoxes, Mines, CaravanCars, CaravanHubs))

} // namespace Game
