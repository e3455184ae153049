/*
 * Identifies an object of a level by the level's id, the kind of object and its own id, so that
 * configuration can refer to it as plain data. The enums and the struct are also described to
 * Boost.Describe, which makes their names and members available to generic code such as
 * `EnumName`.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

// A new value has to be added to the description below as well, since code that goes through the
// description doesn't see it otherwise.
enum class TargetType {
    Workbench,
    RegistrationPlace,
    ProductionStation,
    EntranceGates,
    ToolsUpgradePoint,
    Zone,
    BusStop,
    Cell,
    Workshop,
    OfficeRoom,
    CleanerStation,
    ItemPickup,
    RadioTower,
    FlamethrowerPickup,
    NeedsRoom,
    Shelf,
    SupplyRoom,
    SupplyUnit,
    RescuableWorker,
    ExpeditionCar,
    ItemStack,
    DestructibleObject,
    Safe,
    ProductionRoom,
    RegistrationRoom,
    FogOfDestructible,
    ExitPoint,
    GasStation,
    BoosterPlace,
    ExpeditionWorkersStand,
    ExpeditionWorkersBox,
    ProductionWorker,
    Mine,
    GroupWorkersStand,
    CaravanCar,
    CaravanHub
};
BOOST_DESCRIBE_ENUM(TargetType, Workbench, RegistrationPlace, ProductionStation, EntranceGates, ToolsUpgradePoint, Zone,
                    BusStop, Cell, Workshop, OfficeRoom, CleanerStation, ItemPickup, RadioTower, FlamethrowerPickup,
                    NeedsRoom, Shelf, SupplyRoom, SupplyUnit, RescuableWorker, ExpeditionCar, ItemStack,
                    DestructibleObject, Safe, ProductionRoom, RegistrationRoom, FogOfDestructible, ExitPoint,
                    GasStation, BoosterPlace, ExpeditionWorkersStand, ExpeditionWorkersBox, ProductionWorker, Mine,
                    GroupWorkersStand, CaravanCar, CaravanHub)

/// Which point of a target to walk or point to.
enum class NavigationPositionSelect { Object, CurrencyReceiver, ActionPoint, InteractionTooltipZone };
BOOST_DESCRIBE_ENUM(NavigationPositionSelect, Object, CurrencyReceiver, ActionPoint, InteractionTooltipZone)

/// Lets the configuration point at one object of a level.
struct Target {
    /// A level's id, or "Any_Expedition" for whichever expedition is being played.
    std::string Level;
    // Inside the struct this member hides the enum of the same name, so the type needs `Game::` in
    // front.
    Game::TargetType TargetType = Game::TargetType::Workbench;
    std::string EntityId;

    /// "Prison_1: Cell 1_1_Cell_2"
    std::string ToString() const;

    // Compares all three fields as they stand: "Any_Expedition" equals only itself, not the id of
    // the expedition being played.
    bool operator==(const Target&) const = default;
};
BOOST_DESCRIBE_STRUCT(Target, (), (Level, TargetType, EntityId))

} // namespace Game
