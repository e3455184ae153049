/*
 * Registers the step types that deal with items with the step processor, in one call.
 */
#include "Game/Economy/ItemSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterItemSteps()
{
    RegisterStep<WaitUntilHaveItemStep>();
    RegisterStep<WaitUntilItemsEnoughForUpgradeStep>();
    RegisterStep<WaitUntilPlayerHasNoItemsForUpgradeStep>();
}

} // namespace Game
