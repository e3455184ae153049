#include "Game/Workers/WorkerSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterWorkerSteps()
{
    RegisterStep<ShowFreeProductionWorkerStep>();
    RegisterStep<ShowPaidProductionWorkerStep>();
    RegisterStep<StartDemoCleanerGroupWorkersStep>();
}

} // namespace Game
