#include "Game/Player/NavigationSteps.h"

#include "Game/Tutorial/StepProcessor.h"

namespace Game {

void RegisterNavigationSteps()
{
    RegisterStep<GoToLevelStep>();
    RegisterStep<ReachNavigationPointStep>();
    RegisterStep<SetPlayerSpawnPositionStep>();
}

} // namespace Game
