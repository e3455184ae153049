/*
 * Registers three tutorial steps of the level, none with a processor type named here.
 */
#include "Game/Levels/LevelSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterLevelSteps()
{
    RegisterStep<PlayBusArrivingStep>();
    RegisterStep<PlayEntityBlinkAnimationStep>();
    RegisterStep<ShowZoneUnblockedStep>();
}

} // namespace Game
