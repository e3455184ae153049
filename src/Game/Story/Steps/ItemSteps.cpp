#include "Game/Story/Steps/ItemSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterItemSteps()
{
    RegisterStep<WaitUntilHaveItemStep>();
    RegisterStep<WaitUntilItemsEnoughForUpgradeStep>();
    RegisterStep<WaitUntilPlayerHasNoItemsForUpgradeStep>();
}

} // namespace Game
