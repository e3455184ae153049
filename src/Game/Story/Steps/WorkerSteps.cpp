#include "Game/Story/Steps/WorkerSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterWorkerSteps()
{
    RegisterStep<ShowFreeProductionWorkerStep>();
    RegisterStep<ShowPaidProductionWorkerStep>();
    RegisterStep<StartDemoCleanerGroupWorkersStep>();
}

} // namespace Game
