/*
 * Registers the view on the map and the popup with the scene system; the entity is no component
 * and isn't listed.
 */
#include "Game/Story/InstantOffers/InstantOfferComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"
#include "Game/Story/InstantOffers/InstantOfferPopup.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void RegisterInstantOfferComponents()
{
    RegisterComponent<InstantOfferActionPointView, InstantOfferPopup>();
}

} // namespace Game
