/*
 * Keeps the highest price met for each item, and the cost of the last quest, in one saved record.
 * Nothing is cached here: reads go to the save and writes go through its `Edit`. Rewards are sized
 * from the stored maxima.
 */
#include "Game/Economy/Inventory/CostHistoryService.h"

#include "Engine/Core/Rounding.h"
#include "Game/Data/Saved/CostHistorySaveData.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Game/Services/Saves/GlobalSaveService.h"

#include <cmath>

namespace Game {

const tsl::ordered_map<std::string, float>& CostHistoryService::MaxCostCurrencyReceivers() const
{
    return _saves.CostHistorySaveData().MaxCosts;
}

void CostHistoryService::UpdateMaxCosts(const Cost& cost)
{
    bool changed = false;
    for (const Price& price : cost.Price) {
        const auto highest = MaxCostCurrencyReceivers().find(price.id);
        // An equal price counts as well, so listeners are told even though the stored value stays
        // the same.
        if (highest == MaxCostCurrencyReceivers().end() || price.value >= highest->second) {
            _saves.Edit<CostHistorySaveData>().MaxCosts[price.id] = price.value;
            changed = true;
        }
    }
    // Told once for the whole cost, when all its maxima are in place.
    if (changed)
        _onChanged.Emit();
}

int CostHistoryService::GetMaxCostCoefficient(const CoefficientRewardInfo& info) const
{
    const auto& maxima = MaxCostCurrencyReceivers();
    const auto found = maxima.find(info.ID);
    if (found == maxima.end())
        return info.MinimumValue;
    // The fraction is dropped, then the minimum applies: a highest price of 150 with a coefficient
    // of 0.25 gives 37.5 and so 37, but with a minimum of 50 it gives 50.
    return std::max(info.MinimumValue, FloorToInt(std::trunc(found->second * info.CoefficientValue)));
}

QuestCostData CostHistoryService::CreateQuestCostData(const Cost& cost)
{
    SetLastQuestCost(cost);
    return QuestCostData(cost);
}

QuestCostData CostHistoryService::CreateQuestCostData(std::shared_ptr<CostTracker> costTracker)
{
    // Must come before the move, which leaves `costTracker` empty. A null tracker is not allowed.
    SetLastQuestCost(costTracker->Initial());
    return QuestCostData(std::move(costTracker));
}

const Cost& CostHistoryService::GetLastQuestCost() const
{
    return _saves.CostHistorySaveData().LastQuestCost;
}

void CostHistoryService::SetLastQuestCost(const Cost& cost)
{
    _saves.Edit<CostHistorySaveData>().LastQuestCost = cost;
}

} // namespace Game
