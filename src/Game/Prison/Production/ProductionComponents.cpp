/*
 * Registers the component types of production in one call, grouped as the views of rooms, stations
 * and stores, the tooltips, the collector's backpack, and the mine.
 */
#include "Game/Prison/Production/ProductionComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Production/Accumulators/AccumulatorViews.h"
#include "Game/Prison/Production/Logic/ItemCollectorWorkerView.h"
#include "Game/Prison/Production/Mine/MineEntity.h"
#include "Game/Prison/Production/ProductionRoomEntity.h"
#include "Game/Prison/Production/ProductionStationView.h"
#include "Game/Prison/Production/Tooltips/PumpTooltips.h"
#include "Game/Prison/Production/Tooltips/StationTooltips.h"

namespace Game {

void RegisterProductionComponents()
{
    RegisterComponent<ProductionRoomView, ProductionStationView, ProductionStationStage0View,
                      ProductionStationStage1View, ItemsAccumulatorView, TimeAccumulatorView>();
    RegisterComponent<ProductionCapacityTooltip, ProductionItemsProgressTooltip, ProductionTimeProgressTooltip,
                      ProductionPumpTooltip, ItemsTooltip>();
    RegisterComponent<ItemCollectorWorkerView>();
    // A MineView refers to a MineCartView, and both are listed here by their own type.
    RegisterComponent<MineView, MineCartView>();
}

} // namespace Game
