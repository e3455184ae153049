#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"
#include "Game/Prison/Workers/Crews/IGroupWorkerView.h"
#include "Game/Services/Analytics/AnalyticsFlowAccumulator.h"

namespace Game {

class AnalyticsContextService;
class ProductionStationEntity;

/// What one worker carries. It is saved under his id, and he has it again on the next expedition.
class ExpeditionWorkerLoad final : public BaseDisposable {
public:
    ExpeditionWorkerLoad(std::string workerId, ProductionStationEntity& coalStation);

    const std::string& WorkerId() const { return _workerId; }
    const ItemCounts& Items() const { return _items; }
    int CountOf(const std::string& itemId) const { return _items.contains(itemId) ? _items.at(itemId) : 0; }

    /// What he had already: it is neither saved again nor reported.
    void AddInitialItems(const CollectedItems& items);
    /// Ashes are lost if the coal station takes none, for he could never put them down.
    void Add(const std::string& itemId, int count, std::string_view placement);
    void RemoveCollectedItem(const std::string& itemId, int count, std::string_view placement);

private:
    void Change(const std::string& itemId, int change, std::string_view placement);
    void ReportAshes(const FlowEvent& flow) const;

    Inject<ExpeditionWorkersBoxSaveService> _save;
    Inject<AnalyticsContextService> _analyticsContext;

    const std::string _workerId;
    const Ref<ProductionStationEntity> _coalStation;
    ItemCounts _items;
    Owned<AnalyticsFlowAccumulator> _flows;
};

} // namespace Game
