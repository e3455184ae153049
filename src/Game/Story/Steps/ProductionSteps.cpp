#include "Game/Story/Steps/ProductionSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterProductionSteps()
{
    RegisterStep<SpendItemsToAccumulatorStep>();
    RegisterStep<SpendItemsFromShelfToAccumulatorStep>();
    RegisterStep<SpendItemsToAccumulatorNoQuestStep>();
    RegisterStep<WaitMineTimerStep>();
}

} // namespace Game
