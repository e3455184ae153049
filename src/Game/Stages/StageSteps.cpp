/*
 * Registers the step types that deal with currency receivers and key upgrades, so a new one needs
 * its line here.
 */
#include "Game/Stages/StageSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterStageSteps()
{
    RegisterStep<SpawnCurrencyReceiverStep>();
    RegisterStep<UnlockUpgradeStageStep>();
    RegisterStep<BuyKeyUpgradeStep>();
    RegisterStep<ShowKeyUpgradePopupStep>();
    RegisterStep<WaitKeyUpgradeStep>();
    RegisterStep<FinishKeyUpgradeStep>();
}

} // namespace Game
