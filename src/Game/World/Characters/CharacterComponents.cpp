#include "Game/World/Characters/CharacterComponents.h"

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Gear/ToolSkin.h"
#include "Game/World/Gear/ToolsView.h"

namespace Game {

void RegisterCharacterComponents()
{
    RegisterComponent<DestroyerAnimationView, NpcMoverView, ToolSkin, ToolsView>();
}

} // namespace Game
