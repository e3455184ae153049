/*
 * Makes the level's three view types known to the scene as components, all in one call.
 */
#include "Game/Levels/LevelComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Destruction/FogOfDestructibleView.h"
#include "Game/Levels/LevelEnvironmentView.h"

namespace Game {

void RegisterLevelComponents()
{
    RegisterComponent<BussArivingAnimation, FogOfDestructibleView, LevelEnvironmentView>();
}

} // namespace Game
