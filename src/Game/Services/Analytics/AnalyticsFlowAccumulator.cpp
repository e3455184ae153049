/*
 * Collects balance changes by item and place, and sends one event for each total when the batch's
 * deadline passes or Flush is called. Record opens or extends the batch; the frame callback only
 * watches the deadline.
 */
#include "Game/Services/Analytics/AnalyticsFlowAccumulator.h"

#include "Engine/Core/Timers.h"
#include "Game/Base/SaturatingMath.h"

namespace Game {

AnalyticsFlowAccumulator::AnalyticsFlowAccumulator(std::function<void(const FlowEvent&)> onSend)
    : _onSend(std::move(onSend))
{
    EveryFrame(*this, [this] {
        if (_deadline && Clock::GameTime() >= *_deadline)
            Flush();
    });
}

void AnalyticsFlowAccumulator::Record(const std::string& itemId, int change, int oldValue, const std::string& placement)
{
    if (change == 0)
        return;

    ItemFlow& flow = _items[itemId];
    if (flow.income.empty() && flow.outcome.empty())
        flow.initialValue = oldValue;
    int& total = (change > 0 ? flow.income : flow.outcome)[placement];
    total = SaturatingAdd(total, change);

    const double now = Clock::GameTime();
    // With the first change at 0 s the deadline is 10 s. A change at 3 s leaves it there, one at 9
    // s moves it to 11 s.
    _deadline = _deadline ? std::max(*_deadline, now + EXTEND_DELAY) : now + INITIAL_DELAY;
}

void AnalyticsFlowAccumulator::Flush()
{
    // Cleared before sending, so that a deadline set by a Record from within _onSend survives the
    // loop.
    _deadline.reset();
    // By index, for whoever is told may record another item.
    for (size_t i = 0; i < _items.size(); ++i) {
        const std::string itemId = _items.nth(i).key();
        // Taken out before sending, for a nested Record may refill this entry or move the map's
        // storage.
        const ItemFlow flow = std::exchange(_items.nth(i).value(), {});
        // Gains go first and losses start from the balance they leave: 100 + 8 = 108, then 108 - 2
        // = 106.
        const int afterIncome = Send(itemId, flow.income, flow.initialValue);
        Send(itemId, flow.outcome, afterIncome);
    }
}

int AnalyticsFlowAccumulator::Send(const std::string& itemId, const Totals& totals, int balance)
{
    for (const auto& [placement, total] : totals) {
        const int before = std::exchange(balance, SaturatingAdd(balance, total));
        _onSend({itemId, total, before, balance, placement});
    }
    return balance;
}

} // namespace Game
