#include "Game/Story/InstantOffers/InstantOfferComponents.h"

namespace Game {

void RegisterInstantOfferComponents()
{
    // NOT BUILT YET: the parcels and their popup.
}

} // namespace Game
