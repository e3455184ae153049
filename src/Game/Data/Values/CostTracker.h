#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Data/Values/Cost.h"

#include <memory>

namespace Game {

/// Follows a cost that is paid in parts. Both costs stay the caller's: a payment is `Spent().Add(…)`.
class CostTracker : public BaseDisposable {
public:
    CostTracker(std::shared_ptr<const Cost> initial, std::shared_ptr<Cost> spent);

    const Cost& Initial() const { return *_initial; }
    Cost& Spent() const { return *_spent; }

    /// The items of `Initial`, less what is spent. It follows `Spent` until the tracker ends.
    const Cost& Left() const { return _left; }

    void UpdateLeftCost();

private:
    std::shared_ptr<const Cost> _initial;
    std::shared_ptr<Cost> _spent;
    Cost _left;
};

} // namespace Game
