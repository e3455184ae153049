#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

ExpeditionWorkerLoad::ExpeditionWorkerLoad(std::string workerId, ProductionStationEntity& coalStation)
    : _workerId(std::move(workerId)),
      _coalStation(coalStation),
      _flows(*this, Make<AnalyticsFlowAccumulator>([this](const FlowEvent& flow) { ReportAshes(flow); }))
{
}

void ExpeditionWorkerLoad::AddInitialItems(const CollectedItems& items)
{
    for (const auto& [id, count] : items)
        if (count > 0)
            _items[id] = SaturatingAdd(CountOf(id), count);
}

void ExpeditionWorkerLoad::Add(const std::string& itemId, int count, std::string_view placement)
{
    if (count > 0 && (itemId != InventoryItems::ResAshes || _coalStation->AccumulatorEntity()))
        Change(itemId, count, placement);
}

void ExpeditionWorkerLoad::RemoveCollectedItem(const std::string& itemId, int count, std::string_view placement)
{
    if (_items.contains(itemId))
        Change(itemId, -count, placement);
}

void ExpeditionWorkerLoad::Change(const std::string& itemId, int change, std::string_view placement)
{
    const int before = CountOf(itemId);
    _flows->Record(itemId, change, before, std::string(placement));
    if (const int after = SaturatingAdd(before, change); after > 0)
        _items[itemId] = after;
    else
        _items.erase(itemId);
    _save->UpdateItemsForWorker(_workerId, _items);
}

void ExpeditionWorkerLoad::ReportAshes(const FlowEvent& flow) const
{
    const IAccumulatorEntity* store = _coalStation->AccumulatorEntity();
    if (!store || flow.ItemId != store->InputInventoryItemID())
        return;
    Lumeno::trackTagEvent(flow.Change > 0 ? "expedition_workers_ash_income" : "expedition_workers_ash_outcome",
                          flow.ItemId, std::abs(flow.Change), flow.AmountAfter, flow.Placement,
                          _analyticsContext->Json());
}

} // namespace Game
