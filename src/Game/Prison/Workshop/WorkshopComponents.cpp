#include "Game/Prison/Workshop/WorkshopComponents.h"

namespace Game {

void RegisterWorkshopComponents()
{
    // NOT BUILT YET: the workshop and its popup.
}

} // namespace Game
