/*
 * Registers the four kinds of step about air drops with the tutorial's step processor.
 */
#include "Game/AirDrops/AirDropSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterAirDropSteps()
{
    RegisterStep<OrderAirDropStep>();
    RegisterStep<WaitAirDropStep>();
    RegisterStep<FinishAirDropOrderStep>();
    RegisterStep<WaitAirDropWrongLevelStep>();
}

} // namespace Game
