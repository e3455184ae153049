#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// Follows the bus to its stop.
struct PlayBusArrivingStep final : TutorialStepConfig, IPrisonStep {};
BOOST_DESCRIBE_STRUCT(PlayBusArrivingStep, (TutorialStepConfig), ())

/// Lets an object of the level blink.
struct PlayEntityBlinkAnimationStep final : TutorialStepConfig {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(PlayEntityBlinkAnimationStep, (TutorialStepConfig), (Target))

/// Lifts those fogs of a zone that wait for no rubble.
struct ShowZoneUnblockedStep final : TutorialStepConfig, IPrisonStep {
    std::string ZoneID;
    /// How long the camera stays on the first fog.
    float AnimationDelay = 1.5f;
};
BOOST_DESCRIBE_STRUCT(ShowZoneUnblockedStep, (TutorialStepConfig), (ZoneID, AnimationDelay))

void RegisterLevelSteps();

} // namespace Game
