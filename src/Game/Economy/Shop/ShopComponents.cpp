#include "Game/Economy/Shop/ShopComponents.h"

namespace Game {

void RegisterShopComponents()
{
    // NOT BUILT YET: the shop and the offers.
}

} // namespace Game
