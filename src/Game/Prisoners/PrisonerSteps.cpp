/*
 * Registers the tutorial's steps about prisoners and the prison's workers with the step processor,
 * one call for each type. A new step of this group needs its own line.
 */
#include "Game/Prisoners/PrisonerSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterPrisonerSteps()
{
    RegisterStep<SpawnPrisonersStep>();
    RegisterStep<FollowPrisonerToCellStep>();
    RegisterStep<PreparePrisonerToNeedsStep>();
    RegisterStep<SendPrisonerToNeedsStep>();
    RegisterStep<RescueWorkerStep>();
    RegisterStep<ShowCleanerUpgradeStep>();
    RegisterStep<ShowRegistratorHireStep>();
}

} // namespace Game
