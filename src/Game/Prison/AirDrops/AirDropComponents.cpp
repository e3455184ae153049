#include "Game/Prison/AirDrops/AirDropComponents.h"

namespace Game {

void RegisterAirDropComponents()
{
    // NOT BUILT YET: the radio tower and its drops.
}

} // namespace Game
