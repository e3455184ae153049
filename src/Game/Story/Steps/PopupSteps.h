#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// Shows the hammer at its present level, until the popup is closed.
struct ShowHammerUpgradePopupStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowHammerUpgradePopupStep, (TutorialStepConfig), ())

/// Explains that only content prisoners pay.
struct ShowPrisonerSendPopupStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowPrisonerSendPopupStep, (TutorialStepConfig), ())

/// Explains how the safe fills.
struct ShowRegularFundingPopupStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowRegularFundingPopupStep, (TutorialStepConfig), ())

/// Explains how rooms are supplied.
struct ShowSupplyPopupStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowSupplyPopupStep, (TutorialStepConfig), ())

/// Explains what a supply worker does.
struct ShowSupplyWorkerPopupStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowSupplyWorkerPopupStep, (TutorialStepConfig), ())

/// Shows how to walk, until the first touch. The next step does not wait for that.
struct ShowTutorialMovementStep final : TutorialStepConfig {};
BOOST_DESCRIBE_STRUCT(ShowTutorialMovementStep, (TutorialStepConfig), ())

void RegisterPopupSteps();

} // namespace Game
