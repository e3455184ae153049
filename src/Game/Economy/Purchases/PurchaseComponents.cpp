#include "Game/Economy/Purchases/PurchaseComponents.h"

namespace Game {

void RegisterPurchaseComponents()
{
    // NOT BUILT YET: the popup of a purchase under way.
}

} // namespace Game
