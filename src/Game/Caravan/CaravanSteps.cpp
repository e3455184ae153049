/*
 * Registers the caravan's one tutorial step with the step processor.
 */
#include "Game/Caravan/CaravanSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterCaravanSteps()
{
    RegisterStep<StartCaravanEndgameStep>();
}

} // namespace Game
