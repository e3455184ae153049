/*
 * Hands the ground, obstacle and agent components to the component registry in one call.
 */
#include "Engine/Navigation/NavigationComponents.h"

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Navigation/NavPatch.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

void RegisterNavigationComponents()
{
    RegisterComponent<NavGround, NavObstacle, NavAgent>();
}

} // namespace Engine
