/*
 * Walks the tree of a level once and lays its records out as flat lists of pointers, entering most
 * of them in a map by id as well. Small list operators do the walking: `/` steps from parents to
 * their children and `+` joins two lists. Each record that goes into the map is first turned into
 * a search result, with overloads and compile-time checks choosing the positions that its kind
 * has. Lists that are reached through other lists need those filled first, so the order of the
 * constructor's statements matters.
 */
#include "Game/World/Levels/ConfigCache.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/TypeName.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"

namespace Game {
namespace {

template <class T>
using List = ConfigCache::List<T>;

// Gives the addresses of the elements themselves, so the vector must stay alive and must not be
// resized while the list is in use. The loop has to go by reference, since a copy would leave
// pointers to a dead local.
template <class T>
List<T> AllOf(const std::vector<T>& records)
{
    List<T> all;
    for (const T& record : records)
        all.push_back(&record);
    return all;
}

// `first` is taken by value, so a caller that moves its list in appends to the same storage
// instead of copying it. `/` binds tighter than `+`, so whole paths can be joined without
// brackets.
template <class T>
List<T> operator+(List<T> first, const List<T>& second)
{
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

/// One step down the tree: `zones / &ZoneConfig::Cells` are the cells of all these zones.
template <class Parent, class T>
List<T> operator/(const List<Parent>& parents, std::vector<T> Parent::*children)
{
    // The children come out grouped by parent, in the parents' order. No parent may be null, as
    // each is dereferenced; a list that can hold nulls must be filtered before another step is
    // taken from it.
    List<T> all;
    for (const Parent* parent : parents)
        all = std::move(all) + AllOf(parent->*children);
    return all;
}

/// One entry for each parent, null where it has none.
template <class Parent, class T>
List<T> operator/(const List<Parent>& parents, std::optional<T> Parent::*child)
{
    List<T> all;
    for (const Parent* parent : parents)
        all.push_back((parent->*child) ? &*(parent->*child) : nullptr);
    return all;
}

/// Throws for a record that lacks what it must have.
template <class Record>
void Require(bool has, const Record& record, std::string_view what)
{
    if (!has)
        throw std::runtime_error(fmt::format("The {} '{}' has no {}", TypeName<Record>(), record.ID, what));
}

// Only the desks of each room's first stage count: with desks in stages one and two, those of
// stage two get neither a list entry nor a search result. A room without stages throws, because
// `front()` needs one.
List<RegistrationPlaceConfig> DesksOfFirstStages(const List<RegistrationRoomConfig>& rooms)
{
    List<RegistrationRoomStageConfig> firstStages;
    for (const RegistrationRoomConfig* room : rooms) {
        Require(!room->RegistrationRoomStageConfig.empty(), *room, "stage");
        firstStages.push_back(&room->RegistrationRoomStageConfig.front());
    }
    return firstStages / &RegistrationRoomStageConfig::RegistrationPlaceConfigs;
}

// The general case. The plain overloads below win over this template for their own types, whose
// place is held under another name.
Vector3 PositionOf(const auto& record)
{
    return record.Position;
}

Vector3 PositionOf(const RescuableWorkerConfig& worker)
{
    return worker.StartPosition;
}

Vector3 PositionOf(const ProductionWorkerConfig& worker)
{
    return worker.SpawnPosition;
}

Vector3 PositionOf(const GroupWorkersStandConfig& stand)
{
    return stand.StandTransform.Position;
}

// The `requires` test lets this compile for kinds that have no such member at all; for those, and
// for a record whose optional is empty, the result is zero.
template <class Record>
Vector3 PaySpotOf(const Record& record)
{
    // Nobody is ever led to the pay spot of a registration room.
    if constexpr (requires { record.CurrencyReceiverPlace; } && !std::is_same_v<Record, RegistrationRoomConfig>)
        if (record.CurrencyReceiverPlace)
            return record.CurrencyReceiverPlace->Position;
    return {};
}

// The fallback for every kind without its own overload. It is reached by conversion to the base,
// so an exact match below is preferred.
Vector3 ActionPointOf(const BaseConfig&)
{
    return {};
}

Vector3 ActionPointOf(const RegistrationPlaceConfig& desk)
{
    // The cameras of all stages are joined in stage order, so the first one may belong to a later
    // stage: if stage one has none and stage two has one, the camera of stage two is used.
    const auto cameras = AllOf(desk.StageConfigs) / &RegistrationPlaceStageConfig::PhotoCameras;
    Require(!cameras.empty(), desk, "photo camera in any of its stages");
    return cameras.front()->ActionPointConfig.Position;
}

Vector3 ActionPointOf(const ProductionStationConfig& station)
{
    return station.Accumulator.Position;
}

template <class T, class... Kinds>
constexpr bool IsOneOf = (std::is_same_v<T, Kinds> || ...);

// The branches are chosen at compile time, so a kind needs the named member only if it is listed
// for that branch. A new kind with a tooltip zone must be added here, or its position stays zero.
template <class Record>
Vector3 TooltipZoneOf(const Record& record)
{
    if constexpr (IsOneOf<Record, ProductionStationConfig, GatesConfig, ToolsUpgradePointConfig, RadioTowerConfig,
                          MineConfig, CaravanCarConfig, CaravanHubConfig>)
        return record.InteractionTooltipZone.Position;
    else if constexpr (IsOneOf<Record, WorkshopConfig>)
        return record.KeyUpgradeInteractionTooltipZone.Position;
    else
        return {};
}

template <class Record>
ConfigSearchResult BuildResult(const Record& record)
{
    // `ConfigClass` must name the exact type of `Config`, because `ConfigOrNull` compares it
    // before it casts the pointer down.
    return {.Config = &record,
            .ConfigClass = &typeid(Record),
            .Id = record.ID,
            .Position = PositionOf(record),
            .CurrencyReceiverPosition = PaySpotOf(record),
            .ActionPointPosition = ActionPointOf(record),
            .InteractionTooltipZonePosition = TooltipZoneOf(record)};
}

void Store(ConfigSearchResult result, std::unordered_map<std::string, ConfigSearchResult>& resultById)
{
    // A new id gets an empty entry with a null `Config`, which is how a first entry is told from a
    // duplicate. Storing the same record again is no duplicate either. The error is logged before
    // the assignment, while the class of the earlier record can still be read.
    ConfigSearchResult& stored = resultById[*result.Id];
    if (stored.Config && stored.Config != result.Config)
        Log::Error("Duplicate config ID '{}': {} vs {}", *result.Id, TypeName(*stored.ConfigClass),
                   TypeName(*result.ConfigClass));
    stored = std::move(result);
}

// Nulls are skipped, but a record with an empty id still adds an empty string.
template <class Record>
std::vector<std::string> IdsOf(const List<Record>& records)
{
    std::vector<std::string> ids;
    for (const Record* record : records)
        if (record)
            ids.push_back(record->ID);
    return ids;
}

} // namespace

ConfigCache::ConfigCache(const LevelConfig& level) : ExitPoint(level.ExitPosition)
{
    // Enters the records in the map and hands the list back unchanged, so that it can wrap the
    // right side of an assignment. Nulls and records without an id stay in the list and are only
    // left out of the map. The order of these calls also decides which of two records with one id
    // is kept.
    const auto indexed = [this](auto records) {
        for (const auto* record : records)
            if (record && !record->ID.empty())
                Store(BuildResult(*record), ResultById);
        return records;
    };
    const auto zones = AllOf(level.Zones);
    const auto zoneStages = zones / &ZoneConfig::ZoneStages;

    Workbenches = indexed(zones / &ZoneConfig::WorkbenchConfigs);
    RegistrationPlaces = indexed(DesksOfFirstStages(zoneStages / &ZoneStageConfig::RegistrationRoom));
    ProductionStations = indexed(zones / &ZoneConfig::ProductionStations);
    ItemStacks = indexed(ProductionStations / &ProductionStationConfig::ItemStack);
    Gates = indexed(zones / &ZoneConfig::GatesConfig);
    ToolsUpgradePoints =
        indexed(Workbenches / &WorkbenchConfig::WorkbenchStages / &WorkbenchStageConfig::ToolsUpgradePoints);
    Zones = indexed(zones);
    BusStops = indexed(zones / &ZoneConfig::BusStops);
    Cells = indexed(zones / &ZoneConfig::Cells);
    Workshops = indexed(zones / &ZoneConfig::WorkshopConfigs);
    // The list is kept although it is not indexed, since the safes below are reached through it.
    OfficeRooms = zones / &ZoneConfig::OfficeRooms;
    CleanerStations = indexed(zoneStages / &ZoneStageConfig::CleanerStations);
    RadioTowers = indexed(zones / &ZoneConfig::RadioTowers);
    NeedsRooms = indexed(zones / &ZoneConfig::NeedsRooms);
    Shelves = indexed(GetShelves(level));
    SupplyRooms = indexed(zones / &ZoneConfig::SupplyRooms);
    SupplyUnits = indexed(SupplyRooms / &SupplyRoomConfig::Stages / &SupplyRoomStageConfig::SupplyUnits);
    Mines = indexed(zones / &ZoneConfig::Mines);

    RescuableWorkers = indexed(ProductionStations / &ProductionStationConfig::RescuableWorker +
                               NeedsRooms / &NeedsRoomConfig::RescuableWorker + Mines / &MineConfig::RescuableWorker);
    // Stations, rooms and mines without such a worker gave nulls. Indexing has passed over them,
    // but users of the list should not meet them.
    std::erase(RescuableWorkers, nullptr);

    ExpeditionCars = indexed(zones / &ZoneConfig::ExpeditionCars);
    // Zone by zone, so all the objects of one zone come before those of the next.
    for (const ZoneConfig* zone : zones)
        DestructibleObjects = std::move(DestructibleObjects) + indexed(zone->GetDestructibleObjectConfigs());
    Safes = indexed(OfficeRooms / &OfficeRoomConfig::SafeConfig);
    ProductionRooms = indexed(zones / &ZoneConfig::ProductionRooms);
    RegistrationRooms = indexed(zoneStages / &ZoneStageConfig::RegistrationRoom);
    ItemPickups = indexed(zones / &ZoneConfig::ItemPickups);
    FlamethrowerPickups = indexed(zones / &ZoneConfig::FlamethrowerPickups);
    FogsOfDestructible = indexed(zones / &ZoneConfig::FogOfDestructibleConfigs);
    GasStations = zones / &ZoneConfig::GasStations;
    BoosterPlaces = indexed(zones / &ZoneConfig::BoosterPlaces);

    auto workers = ProductionStations / &ProductionStationConfig::ProductionWorker +
                   SupplyUnits / &SupplyUnitConfig::ProductionWorker;
    // This has to come before indexing: an entry can have an id and yet name no worker, and it
    // must then be missing from the map as well as from the list.
    std::erase_if(workers, [](const ProductionWorkerConfig* worker) { return !worker || worker->Worker.empty(); });
    ProductionWorkers = indexed(std::move(workers));

    GroupWorkersStands = indexed(zones / &ZoneConfig::GroupWorkersStands);
    CaravanHubs = indexed(zones / &ZoneConfig::CaravanHubs);

    // A hub holds its car as a plain member, so an empty id is what marks a hub without one. The
    // cars of hubs follow those placed directly in the zones.
    auto cars = zones / &ZoneConfig::CaravanCars;
    for (const CaravanHubConfig* hub : CaravanHubs)
        if (!hub->CaravanCar.ID.empty())
            cars.push_back(&hub->CaravanCar);
    CaravanCars = indexed(std::move(cars));
}

// Starts from the level and not from the lists of a cache, so it can be called without building
// one. The shelves of all stages are included, not just those of the first.
List<ShelfConfig> ConfigCache::GetShelves(const LevelConfig& level)
{
    const auto zones = AllOf(level.Zones);
    return zones / &ZoneConfig::NeedsRooms / &NeedsRoomConfig::NeedsRoomStageConfigs / &NeedsRoomStageConfig::Shelves +
           zones / &ZoneConfig::SupplyRooms / &SupplyRoomConfig::Stages / &SupplyRoomStageConfig::Shelves +
           zones / &ZoneConfig::Mines / &MineConfig::Shelf;
}

// Follows the order of desks and then of stages. Every desk with an id was checked for a camera
// when it was indexed, so null means that there is no such desk.
const PhotoCameraConfig* ConfigCache::FirstPhotoCameraOrNull() const
{
    for (const RegistrationPlaceConfig* desk : RegistrationPlaces)
        for (const RegistrationPlaceStageConfig& stage : desk->StageConfigs)
            if (!stage.PhotoCameras.empty())
                return &stage.PhotoCameras.front();
    return nullptr;
}

std::vector<std::string> ConfigCache::GetIds(TargetType type) const
{
    switch (type) {
    case TargetType::Workbench: return IdsOf(Workbenches);
    case TargetType::RegistrationPlace: return IdsOf(RegistrationPlaces);
    case TargetType::ProductionStation: return IdsOf(ProductionStations);
    case TargetType::ItemStack: return IdsOf(ItemStacks);
    case TargetType::EntranceGates: return IdsOf(Gates);
    case TargetType::ToolsUpgradePoint: return IdsOf(ToolsUpgradePoints);
    case TargetType::Zone: return IdsOf(Zones);
    case TargetType::BusStop: return IdsOf(BusStops);
    case TargetType::Cell: return IdsOf(Cells);
    case TargetType::Workshop: return IdsOf(Workshops);
    case TargetType::OfficeRoom: return IdsOf(OfficeRooms);
    case TargetType::CleanerStation: return IdsOf(CleanerStations);
    case TargetType::RadioTower: return IdsOf(RadioTowers);
    case TargetType::NeedsRoom: return IdsOf(NeedsRooms);
    case TargetType::Shelf: return IdsOf(Shelves);
    case TargetType::SupplyRoom: return IdsOf(SupplyRooms);
    case TargetType::SupplyUnit: return IdsOf(SupplyUnits);
    case TargetType::Mine: return IdsOf(Mines);
    case TargetType::RescuableWorker: return IdsOf(RescuableWorkers);
    case TargetType::ExpeditionCar: return IdsOf(ExpeditionCars);
    case TargetType::DestructibleObject: return IdsOf(DestructibleObjects);
    case TargetType::Safe: return IdsOf(Safes);
    case TargetType::ProductionRoom: return IdsOf(ProductionRooms);
    case TargetType::RegistrationRoom: return IdsOf(RegistrationRooms);
    case TargetType::ItemPickup: return IdsOf(ItemPickups);
    case TargetType::FlamethrowerPickup: return IdsOf(FlamethrowerPickups);
    case TargetType::FogOfDestructible: return IdsOf(FogsOfDestructible);
    case TargetType::GasStation: return IdsOf(GasStations);
    case TargetType::BoosterPlace: return IdsOf(BoosterPlaces);
    case TargetType::ProductionWorker: return IdsOf(ProductionWorkers);
    case TargetType::GroupWorkersStand: return IdsOf(GroupWorkersStands);
    case TargetType::CaravanHub: return IdsOf(CaravanHubs);
    case TargetType::CaravanCar: return IdsOf(CaravanCars);
    // The exit has no record and no list, so it gets one fixed id.
    case TargetType::ExitPoint: return {"ExitPoint"};
    default: throw std::out_of_range(fmt::format("Unknown target type {}", static_cast<int>(type)));
    }
}

} // namespace Game
