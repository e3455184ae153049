/*
 * Names the four concrete kinds of worker logic to the record reader; a new kind must be added
 * here.
 */
#include "Game/Data/Map/ProductionWorkerLogicConfig.h"

#include "Engine/Records/Kinds.h"

namespace Game {

// Needed although the destructor is pure: the derived destructors call it, and linking fails
// without it.
ProductionWorkerLogicConfig::~ProductionWorkerLogicConfig() = default;

void RegisterProductionWorkerLogicKinds()
{
    RegisterKind<ProductionWorkerLogicConfig, CarryProductionWorkerLogicConfig, ItemCollectorWorkerLogicConfig,
                 SupplyProductionWorkerLogicConfig, WaterTowerWorkerLogicConfig>();
}

} // namespace Game
