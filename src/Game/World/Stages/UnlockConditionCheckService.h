#pragma once

#include "Game/Data/Values/UpgradeStage.h"

#include <optional>

namespace Game {

class IPrisonLevel;
class UpgradesService;
struct UpgradeCondition;

/// Tells whether the condition of a stage or an offer holds.
class UnlockConditionCheckService final {
public:
    UnlockConditionCheckService(UpgradesService& upgrades, IPrisonLevel& prisonLevel)
        : _upgrades(upgrades), _prisonLevel(prisonLevel)
    {
    }

    /// `stage` is the one that the object is at. A condition of the type `Tutorial` never holds without it.
    bool IsConditionFulfilled(const UpgradeCondition& condition, const std::optional<UpgradeStage>& stage = {}) const;

private:
    UpgradesService& _upgrades;
    IPrisonLevel& _prisonLevel;
};

} // namespace Game
