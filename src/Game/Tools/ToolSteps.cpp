/*
 * Registers the steps about the flamethrower and the boosters, none with a processor of its own
 * named here.
 */
#include "Game/Tools/ToolSteps.h"

#include "Game/Tutorial/StepProcessor.h"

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
