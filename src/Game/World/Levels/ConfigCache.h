#pragma once

#include "Game/Base/Target.h"
#include "Game/World/Levels/ConfigSearchResult.h"

#include <unordered_map>

namespace Game {

struct BoosterPlaceConfig;
struct BusStopConfig;
struct CaravanCarConfig;
struct CaravanHubConfig;
struct CellConfig;
struct CleanerStationConfig;
struct DestructibleObjectConfig;
struct ExpeditionCarConfig;
struct FlamethrowerPickupConfig;
struct FogOfDestructibleConfig;
struct GasStationConfig;
struct GatesConfig;
struct GroupWorkersStandConfig;
struct ItemPickupConfig;
struct LevelConfig;
struct MineConfig;
struct NeedsRoomConfig;
struct OfficeRoomConfig;
struct PhotoCameraConfig;
struct ProductionRoomConfig;
struct ProductionStationConfig;
struct ProductionWorkerConfig;
struct RadioTowerConfig;
struct RegistrationPlaceConfig;
struct RegistrationRoomConfig;
struct RescuableWorkerConfig;
struct SafeConfig;
struct ShelfConfig;
struct StackOfMoneyConfig;
struct SupplyRoomConfig;
struct SupplyUnitConfig;
struct ToolsUpgradePointConfig;
struct WorkbenchConfig;
struct WorkshopConfig;
struct ZoneConfig;

/// The tree of a level's records, laid out flat: a list of each kind, and one map by id. It points into the level,
/// which must outlive it. Of two records with one id the later wins, and an error is logged.
struct ConfigCache {
    template <class T>
    using List = std::vector<const T*>;

    explicit ConfigCache(const LevelConfig& level);

    /// Those of the rooms of needs, of the supply rooms, then one entry for each mine.
    static List<ShelfConfig> GetShelves(const LevelConfig& level);

    /// Of all the records of a kind, also those that are not in `ResultById`.
    std::vector<std::string> GetIds(TargetType type) const;

    const PhotoCameraConfig* FirstPhotoCameraOrNull() const;

    /// Without offices, gas stations and records that have no id.
    std::unordered_map<std::string, ConfigSearchResult> ResultById;
    Vector3 ExitPoint;

    // In the order of the walk. `ItemStacks`, `Shelves` and `Safes` hold null for a station, mine or office without
    // one.
    List<WorkbenchConfig> Workbenches;
    List<RegistrationPlaceConfig> RegistrationPlaces;
    List<ProductionStationConfig> ProductionStations;
    List<StackOfMoneyConfig> ItemStacks;
    List<GatesConfig> Gates;
    List<ToolsUpgradePointConfig> ToolsUpgradePoints;
    List<ZoneConfig> Zones;
    List<BusStopConfig> BusStops;
    List<CellConfig> Cells;
    List<WorkshopConfig> Workshops;
    List<OfficeRoomConfig> OfficeRooms;
    List<CleanerStationConfig> CleanerStations;
    List<RadioTowerConfig> RadioTowers;
    List<NeedsRoomConfig> NeedsRooms;
    List<ShelfConfig> Shelves;
    List<SupplyRoomConfig> SupplyRooms;
    List<SupplyUnitConfig> SupplyUnits;
    List<MineConfig> Mines;
    List<RescuableWorkerConfig> RescuableWorkers;
    List<ExpeditionCarConfig> ExpeditionCars;
    List<DestructibleObjectConfig> DestructibleObjects;
    List<SafeConfig> Safes;
    List<ProductionRoomConfig> ProductionRooms;
    List<RegistrationRoomConfig> RegistrationRooms;
    List<ItemPickupConfig> ItemPickups;
    List<FlamethrowerPickupConfig> FlamethrowerPickups;
    List<FogOfDestructibleConfig> FogsOfDestructible;
    List<GasStationConfig> GasStations;
    List<BoosterPlaceConfig> BoosterPlaces;
    List<ProductionWorkerConfig> ProductionWorkers;
    List<GroupWorkersStandConfig> GroupWorkersStands;
    List<CaravanHubConfig> CaravanHubs;
    List<CaravanCarConfig> CaravanCars;
};

} // namespace Game
