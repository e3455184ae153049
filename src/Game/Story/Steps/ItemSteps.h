#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// Waits until the inventory holds so much of an item.
struct WaitUntilHaveItemStep final : TutorialStepConfig {
    std::string ItemId;
    int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(WaitUntilHaveItemStep, (TutorialStepConfig), (ItemId, Amount))

/// Waits until the player can pay for a stage.
struct WaitUntilItemsEnoughForUpgradeStep final : TutorialStepConfig {
    Game::Target Target;
    int TargetStage = 0;
    /// A finger points at the building's tooltip.
    bool UseHintOnUpgrade = false;
};
BOOST_DESCRIBE_STRUCT(WaitUntilItemsEnoughForUpgradeStep, (TutorialStepConfig), (Target, TargetStage, UseHintOnUpgrade))

/// Waits until the player has put into a stage all that he can.
struct WaitUntilPlayerHasNoItemsForUpgradeStep final : TutorialStepConfig {
    Game::Target Target;
    int TargetStage = 0;
    /// A finger points at the building's tooltip.
    bool UseHintOnUpgrade = false;
};
BOOST_DESCRIBE_STRUCT(WaitUntilPlayerHasNoItemsForUpgradeStep, (TutorialStepConfig),
                      (Target, TargetStage, UseHintOnUpgrade))

void RegisterItemSteps();

} // namespace Game
