/*
 * Registers the components of the level with the engine, in a single call.
 */
#include "Game/World/Levels/LevelComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/World/Levels/LevelEnvironmentView.h"

namespace Game {

void RegisterLevelComponents()
{
    RegisterComponent<BussArivingAnimation, LevelEnvironmentView>();
}

} // namespace Game
