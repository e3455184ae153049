#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// Leads the player into an expedition. It ends only with the mode.
struct InteractWithExpeditionStep final : TutorialStepConfig {
    /// The car.
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(InteractWithExpeditionStep, (TutorialStepConfig), (Target))

/// Chooses the part that lies on the next expeditions.
struct SetCurrentExpeditionItemStep final : TutorialStepConfig {
    std::string ItemId;
};
BOOST_DESCRIBE_STRUCT(SetCurrentExpeditionItemStep, (TutorialStepConfig), (ItemId))

/// Waits until the crew has filled its box, and shows it.
struct ShowFullBoxExpeditionStep final : TutorialStepConfig {
    float ShowDuration = 0;
};
BOOST_DESCRIBE_STRUCT(ShowFullBoxExpeditionStep, (TutorialStepConfig), (ShowDuration))

/// Leads to the free try of the expedition crew.
struct StartDemoExpeditionWorkerStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(StartDemoExpeditionWorkerStep, (TutorialStepConfig), ())

/// Holds the line back during the first expedition.
struct WaitForRealExpeditionStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(WaitForRealExpeditionStep, (TutorialStepConfig), ())

void RegisterExpeditionSteps();

} // namespace Game
