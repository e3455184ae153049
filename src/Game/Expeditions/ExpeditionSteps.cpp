#include "Game/Expeditions/ExpeditionSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterExpeditionSteps()
{
    RegisterStep<InteractWithExpeditionStep>();
    RegisterStep<SetCurrentExpeditionItemStep>();
    RegisterStep<ShowFullBoxExpeditionStep>();
    RegisterStep<StartDemoExpeditionWorkerStep>();
    RegisterStep<WaitForRealExpeditionStep>();
}

} // namespace Game
