/*
 * Adds the ad overlay to the component types that scenes know.
 */
#include "Game/Economy/Ads/AdsComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Ads/EditorAdOverlay.h"

namespace Game {

void RegisterAdsComponents()
{
    RegisterComponent<EditorAdOverlay>();
}

} // namespace Game
