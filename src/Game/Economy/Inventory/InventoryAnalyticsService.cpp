/*
 * Follows each balance change that the inventory announces. For currencies and resources it puts
 * the new balance into the analytics context at once and passes the change to an accumulator,
 * which hands flows back to `Send`. There the type, the id and the sign decide which Lumeno event
 * goes out.
 */
#include "Game/Economy/Inventory/InventoryAnalyticsService.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Analytics/AnalyticsFlowAccumulator.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

bool IsReported(InventoryType type)
{
    return type == InventoryType::Currency || type == InventoryType::Resource;
}

} // namespace

InventoryAnalyticsService::InventoryAnalyticsService(InventoryService& inventory, const InventoryContent& content,
                                                     AnalyticsContextService& context)
    : _inventory(inventory), _content(content), _context(context)
{
    // Made before the subscription, because `Record` uses it.
    _accumulator = Make<AnalyticsFlowAccumulator>([this](const FlowEvent& flow) { Send(flow); });
    _inventory.OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo& change) { Record(change); });
}

void InventoryAnalyticsService::FixState()
{
    // Puts the balances already held into the context without sending an event, as they would
    // otherwise be missing until their first change. Items with a balance of 0 are left out.
    for (const InventoryItem& item : _content.Items) {
        if (IsReported(item.Type) && _inventory.HasItem(item.ItemId))
            _context.SetAnalyticsCurrency(item.ItemId, _inventory.GetBalance(item.ItemId));
    }
}

void InventoryAnalyticsService::BeforeDispose()
{
    _accumulator->Flush();
}

void InventoryAnalyticsService::Record(const InventoryChangeInfo& change)
{
    // The inventory also announces changes by 0, such as a subtraction from an empty balance. They
    // are no flow.
    if (change.Change == 0 || !IsReported(_content.GetItem(change.ItemId).Type))
        return;
    _context.SetAnalyticsCurrency(change.ItemId, change.NewValue);
    _accumulator->Record(change.ItemId, change.Change, change.OldValue, change.Placement);
}

void InventoryAnalyticsService::Send(const FlowEvent& flow)
{
    const bool isIncome = flow.Change > 0;
    // Widened first, because the lowest `int` has no positive counterpart in `int`. The direction
    // is told by the event alone: a change of -30 to a resource goes out as "resources_outcome"
    // with 30.
    const int64_t amount = std::abs(int64_t{flow.Change});

    // Resources report the amount after the flow, while the two currencies below report the amount
    // before it. Any other currency only has its balance kept in the context.
    if (_content.GetItem(flow.ItemId).Type != InventoryType::Currency) {
        Lumeno::trackTagEvent(isIncome ? "resources_income" : "resources_outcome", flow.ItemId, amount,
                              flow.AmountAfter, flow.Placement, _context.Json());
    } else if (flow.ItemId == "Dollar") {
        Lumeno::trackTagEvent(isIncome ? "soft_income" : "soft_outcome", flow.ItemId, amount, flow.AmountBefore,
                              flow.Placement, _context.Json());
    } else if (flow.ItemId == "Gem") {
        const auto track = isIncome ? Lumeno::trackHardIncome : Lumeno::trackHardOutcome;
        track(amount, flow.AmountBefore, flow.Placement, _context.Json());
    }
}

} // namespace Game
