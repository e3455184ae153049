#include "Game/Prison/Tools/ToolComponents.h"

namespace Game {

void RegisterToolComponents()
{
    // NOT BUILT YET: the workbench, the boosters and the gas station.
}

} // namespace Game
