#include "Game/Workshop/CraftSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterCraftSteps()
{
    RegisterStep<BuyCraftStep>();
    RegisterStep<WaitCraftStep>();
    RegisterStep<FinishCraftStep>();
}

} // namespace Game
