/*
 * Registers the characters' component types in a single call, whose template list must name each
 * type and so needs its header here.
 */
#include "Game/Characters/CharacterComponents.h"

#include "Engine/Navigation/NavAgent.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Characters/DestroyerAnimationView.h"
#include "Game/Characters/NpcMoverView.h"
#include "Game/Tools/ToolSkin.h"
#include "Game/Tools/ToolsView.h"

namespace Game {

void RegisterCharacterComponents()
{
    RegisterComponent<DestroyerAnimationView, NpcMoverView, ToolSkin, ToolsView>();
}

} // namespace Game
