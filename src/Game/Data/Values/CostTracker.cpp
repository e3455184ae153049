/*
 * Keeps what is left equal to initial minus spent, recomputed in full at each change that the
 * spent cost reports.
 */
#include "Game/Data/Values/CostTracker.h"

namespace Game {

CostTracker::CostTracker(std::shared_ptr<const Cost> initial, std::shared_ptr<Cost> spent)
    : _initial(std::move(initial)), _spent(std::move(spent))
{
    UpdateLeftCost();
    _spent->OnCostChanged().Subscribe(*this, [this] { UpdateLeftCost(); });
}

void CostTracker::UpdateLeftCost()
{
    _left.Set(*_initial - *_spent);
}

} // namespace Game
