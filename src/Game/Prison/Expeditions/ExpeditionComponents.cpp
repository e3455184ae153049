#include "Game/Prison/Expeditions/ExpeditionComponents.h"

namespace Game {

void RegisterExpeditionComponents()
{
    // NOT BUILT YET: the truck and the dumps.
}

} // namespace Game
