#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

#include <tsl/ordered_map.h>

#include <optional>
#include <string>

namespace Game {

/// All that one item gained, or all that it lost, at one place.
struct FlowEvent {
    std::string ItemId;
    int Change = 0;
    int AmountBefore = 0;
    int AmountAfter = 0;
    std::string Placement;

    bool operator==(const FlowEvent&) const = default;
};

/// Sums up the many small changes of balances, so that analytics hear of a few totals. A batch is reported 10 seconds
/// after its first change or 2 after its last, whichever is later. What is unreported at the end is dropped, so its
/// owner flushes it first.
class AnalyticsFlowAccumulator final : public BaseDisposable {
public:
    static constexpr float INITIAL_DELAY = 10;
    static constexpr float EXTEND_DELAY = 2;

    explicit AnalyticsFlowAccumulator(std::function<void(const FlowEvent&)> onSend);

    void Record(const std::string& itemId, int change, int oldValue, const std::string& placement);
    /// Reports the batch now.
    void Flush();

private:
    using Totals = tsl::ordered_map<std::string, int>;

    struct ItemFlow {
        Totals income;
        Totals outcome;
        /// The balance before its first change of the batch.
        int initialValue = 0;
    };

    /// Returns the balance after them.
    int Send(const std::string& itemId, const Totals& totals, int balance);

    std::function<void(const FlowEvent&)> _onSend;
    tsl::ordered_map<std::string, ItemFlow> _items;
    /// In game time. None while no batch is open.
    std::optional<double> _deadline;
};

} // namespace Game
