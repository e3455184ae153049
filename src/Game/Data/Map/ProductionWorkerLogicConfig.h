#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// What a production worker does. Durations are in seconds.
struct ProductionWorkerLogicConfig {
    virtual ~ProductionWorkerLogicConfig() = 0;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerLogicConfig, (), ())

/// Carries things into a station.
struct CarryProductionWorkerLogicConfig final : ProductionWorkerLogicConfig {
    int MaxCarryItems = 0;
    float PickupDuration = 0;
    float DropoffDuration = 0;
};
BOOST_DESCRIBE_STRUCT(CarryProductionWorkerLogicConfig, (ProductionWorkerLogicConfig),
                      (MaxCarryItems, PickupDuration, DropoffDuration))

/// Gathers dropped items of one kind, and unloads them into a station.
struct ItemCollectorWorkerLogicConfig final : ProductionWorkerLogicConfig {
    std::string InventoryItem;
    int BackpackSize = 0;
    float DropoffDuration = 0;
};
BOOST_DESCRIBE_STRUCT(ItemCollectorWorkerLogicConfig, (ProductionWorkerLogicConfig),
                      (InventoryItem, BackpackSize, DropoffDuration))

/// Works at a supply unit, and stocks the shelves.
struct SupplyProductionWorkerLogicConfig final : ProductionWorkerLogicConfig {
    int MaxCarryItems = 0;
};
BOOST_DESCRIBE_STRUCT(SupplyProductionWorkerLogicConfig, (ProductionWorkerLogicConfig), (MaxCarryItems))

struct WaterTowerWorkerLogicConfig final : ProductionWorkerLogicConfig {
    float PickupDuration = 0;
    float DropoffDuration = 0;
};
BOOST_DESCRIBE_STRUCT(WaterTowerWorkerLogicConfig, (ProductionWorkerLogicConfig), (PickupDuration, DropoffDuration))

void RegisterProductionWorkerLogicKinds();

} // namespace Game
