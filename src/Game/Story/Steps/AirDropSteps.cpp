#include "Game/Story/Steps/AirDropSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

void RegisterAirDropSteps()
{
    RegisterStep<OrderAirDropStep>();
    RegisterStep<WaitAirDropStep>();
    RegisterStep<FinishAirDropOrderStep>();
    RegisterStep<WaitAirDropWrongLevelStep>();
}

} // namespace Game
