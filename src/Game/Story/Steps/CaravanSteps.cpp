#include "Game/Story/Steps/CaravanSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterCaravanSteps()
{
    RegisterStep<StartCaravanEndgameStep>();
}

} // namespace Game
