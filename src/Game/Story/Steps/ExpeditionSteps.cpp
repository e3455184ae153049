#include "Game/Story/Steps/ExpeditionSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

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
