/*
 * Registers the purchase popup as a component type, in one call for this folder.
 */
#include "Game/Economy/Purchases/PurchaseComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Purchases/PurchaseProcessingPopup.h"

namespace Game {

void RegisterPurchaseComponents()
{
    RegisterComponent<PurchaseProcessingPopup>();
}

} // namespace Game
