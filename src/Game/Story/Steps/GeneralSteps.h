#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/Data/Values/FeatureType.h"

namespace Game {

/// Unlocks a feature of the game.
struct EnableFeatureStep final : TutorialStepConfig {
    Game::FeatureType FeatureType = Game::FeatureType{};
};
BOOST_DESCRIBE_STRUCT(EnableFeatureStep, (TutorialStepConfig), (FeatureType))

/// Lets game time pass.
struct WaitTimeStep final : TutorialStepConfig {
    float TimeSeconds = 0;
    /// A note for those who edit the tutorial.
    std::string DeveloperComment;
};
BOOST_DESCRIBE_STRUCT(WaitTimeStep, (TutorialStepConfig), (TimeSeconds, DeveloperComment))

void RegisterGeneralSteps();

} // namespace Game
