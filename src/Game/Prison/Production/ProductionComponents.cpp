#include "Game/Prison/Production/ProductionComponents.h"

namespace Game {

void RegisterProductionComponents()
{
    // NOT BUILT YET: the halls, the stations and the mine.
}

} // namespace Game
