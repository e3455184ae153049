#include "Game/Economy/Ads/AdsComponents.h"

namespace Game {

void RegisterAdsComponents()
{
    // NOT BUILT YET: the overlay of an ad.
}

} // namespace Game
