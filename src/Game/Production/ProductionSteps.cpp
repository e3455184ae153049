/*
 * Registers the production's tutorial steps with the step processor, among them three ways of
 * spending items to an accumulator.
 */
#include "Game/Production/ProductionSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterProductionSteps()
{
    RegisterStep<SpendItemsToAccumulatorStep>();
    RegisterStep<SpendItemsFromShelfToAccumulatorStep>();
    RegisterStep<SpendItemsToAccumulatorNoQuestStep>();
    RegisterStep<WaitMineTimerStep>();
}

} // namespace Game
