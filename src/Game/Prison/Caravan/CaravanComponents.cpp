#include "Game/Prison/Caravan/CaravanComponents.h"

namespace Game {

void RegisterCaravanComponents()
{
    // NOT BUILT YET: the caravan.
}

} // namespace Game
