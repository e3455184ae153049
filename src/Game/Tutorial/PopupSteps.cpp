#include "Game/Tutorial/PopupSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterPopupSteps()
{
    RegisterStep<ShowHammerUpgradePopupStep>();
    RegisterStep<ShowPrisonerSendPopupStep>();
    RegisterStep<ShowRegularFundingPopupStep>();
    RegisterStep<ShowSupplyPopupStep>();
    RegisterStep<ShowSupplyWorkerPopupStep>();
    RegisterStep<ShowTutorialMovementStep>();
}

} // namespace Game
