#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelStateFixer.h"

namespace Game {

class AnalyticsContextService;
class AnalyticsFlowAccumulator;
class InventoryService;
struct FlowEvent;
struct InventoryChangeInfo;
struct InventoryContent;

/// Tells analytics where currencies and resources come from and go to, in batches, and keeps their balances in the
/// events' context.
class InventoryAnalyticsService final : public BaseDisposable, public ILevelStateFixer {
public:
    InventoryAnalyticsService(InventoryService& inventory, const InventoryContent& content,
                              AnalyticsContextService& context);

    void FixState() override;

private:
    /// He may have doubled a haul for gems and driven home at once.
    void BeforeDispose() override;
    void Record(const InventoryChangeInfo& change);
    void Send(const FlowEvent& flow);

    InventoryService& _inventory;
    const InventoryContent& _content;
    AnalyticsContextService& _context;
    Owned<AnalyticsFlowAccumulator> _accumulator{*this};
};

} // namespace Game
