#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// Starts the countdown at the caravan's hub.
struct StartCaravanEndgameStep final : TutorialStepConfig, IPrisonStep {};
BOOST_DESCRIBE_STRUCT(StartCaravanEndgameStep, (TutorialStepConfig), ())

void RegisterCaravanSteps();

} // namespace Game
