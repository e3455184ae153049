/*
 * Keeps the fulfilled flag of an offer up to date by checking its condition once at the start and
 * again after each change of a stage.
 */
#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"
#include "Game/World/Stages/UnlockConditionCheckService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

/// Looks at its condition whenever something is upgraded.
class UpgradeOfferConditionHandler final : public EventOfferConditionHandler {
public:
    using Config = UpgradeOfferCondition;

    explicit UpgradeOfferConditionHandler(const Config& config) : _config(config)
    {
        _upgrades->OnUpgraded().Subscribe(*this, [this](const std::string&) { Update(); });
        // The stage may have been reached before this handler existed, and `OnUpgraded` speaks
        // only of changes.
        Update();
    }

private:
    // No stage is passed on, so a condition of the type `Tutorial` does not hold here.
    void Update() { _isFulfilled = _conditions->IsConditionFulfilled(_config.Condition); }

    // Only a reference, so the config must outlive the handler.
    const Config& _config;
    Inject<UpgradesService> _upgrades;
    Inject<UnlockConditionCheckService> _conditions;
};

} // namespace Game
