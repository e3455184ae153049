#include "Game/Story/Steps/CraftSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterCraftSteps()
{
    RegisterStep<BuyCraftStep>();
    RegisterStep<WaitCraftStep>();
    RegisterStep<FinishCraftStep>();
}

} // namespace Game
