#include "Game/World/Destruction/DestructionComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/World/Destruction/FogOfDestructibleView.h"

namespace Game {

void RegisterDestructionComponents()
{
    RegisterComponent<FogOfDestructibleView>();
}

} // namespace Game
