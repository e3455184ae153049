/*
 * Answers a condition from the saved stages, the prison level or the tutorial's unlocks, and keeps
 * no state of its own.
 */
#include "Game/World/Stages/UnlockConditionCheckService.h"

#include "Game/Data/Values/UpgradeCondition.h"
#include "Game/World/LevelUp/IPrisonLevel.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

bool UnlockConditionCheckService::IsConditionFulfilled(const UpgradeCondition& condition,
                                                       const std::optional<UpgradeStage>& stage) const
{
    switch (condition.UpgradeType) {
    case UpgradeCondition::Type::Stage:
        // An object that was never saved is at stage 0, so a condition with `Level` 0 holds for
        // it.
        return condition.ID.empty() || _upgrades.GetStageIndex(condition.ID) >= condition.Level;
    case UpgradeCondition::Type::PrisonLevel: return _prisonLevel.Level() >= condition.Level;
    // Asks for exactly this stage; the condition's own `ID` and `Level` play no part.
    case UpgradeCondition::Type::Tutorial: return stage && _upgrades.IsStageUnlockedByTutorial(*stage);
    case UpgradeCondition::Type::None: return true;
    }
    // Reached only by a number outside the enum, which counts as not fulfilled.
    return false;
}

} // namespace Game
