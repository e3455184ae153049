#include "Game/World/Gear/GearComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/World/Gear/ToolSkin.h"
#include "Game/World/Gear/ToolsView.h"

namespace Game {

void RegisterGearComponents()
{
    RegisterComponent<ToolSkin, ToolsView>();
}

} // namespace Game
