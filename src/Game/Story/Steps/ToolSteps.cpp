#include "Game/Story/Steps/ToolSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterToolSteps()
{
    RegisterStep<PickUpFlamethrowerStep>();
    RegisterStep<FillUpFlamethrowerStep>();
    RegisterStep<ShowToolBoosterButtonStep>();
    RegisterStep<ShowBoosterPlaceStep>();
    RegisterStep<HideBoosterPlaceStep>();
}

} // namespace Game
