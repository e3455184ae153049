#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <tsl/ordered_map.h>

#include <memory>
#include <string>

namespace Game {

class Cost;
class CostTracker;
class GlobalSaveService;
struct CoefficientRewardInfo;
struct QuestCostData;

/// Remembers what things cost at the player's point of the game, so that rewards and offers can grow with it.
class CostHistoryService final : public BaseDisposable {
public:
    explicit CostHistoryService(GlobalSaveService& saves) : _saves(saves) {}

    /// The highest price that a pay spot has asked, by item id.
    const tsl::ordered_map<std::string, float>& MaxCostCurrencyReceivers() const;
    void UpdateMaxCosts(const Cost& cost);
    /// After `UpdateMaxCosts` has met a price at least as high as the highest.
    const Subject<>& OnChanged() const { return _onChanged; }

    /// The size of a reward that grows with the prices.
    int GetMaxCostCoefficient(const CoefficientRewardInfo& info) const;

    /// Both note the whole cost as that of the last quest.
    QuestCostData CreateQuestCostData(const Cost& cost);
    QuestCostData CreateQuestCostData(std::shared_ptr<CostTracker> costTracker);
    const Cost& GetLastQuestCost() const;

private:
    void SetLastQuestCost(const Cost& cost);

    GlobalSaveService& _saves;
    Subject<> _onChanged{*this};
};

} // namespace Game
