#pragma once

#include "Game/Data/Values/CostTracker.h"
#include "Game/Data/Values/QuestCustomData.h"

namespace Game {

/// What a quest asks the player to bring.
struct QuestCostData final : QuestCustomDataBase {
    explicit QuestCostData(const Game::Cost& cost) : Cost(std::make_shared<Game::Cost>(cost)) {}
    /// Its cost is then what is left to pay, from moment to moment.
    explicit QuestCostData(std::shared_ptr<Game::CostTracker> tracker)
        : Cost(tracker, &tracker->Left()), CostTracker(std::move(tracker))
    {
    }

    QuestHudPanelState TargetPanelState() const override { return QuestHudPanelState::ResourcesRequired; }

    std::shared_ptr<const Game::Cost> Cost;
    /// Null for fixed amounts.
    std::shared_ptr<Game::CostTracker> CostTracker;
};

} // namespace Game
