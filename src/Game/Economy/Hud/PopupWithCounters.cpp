/*
 * Fills the frame that such popups share, with a counter for each currency in the inventory
 * content and a button that closes the popup.
 */
#include "Game/Economy/Hud/PopupWithCounters.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UICountersFactory.h"

namespace Game {

void PopupWithCounters::BuildFrame()
{
    _countersFactory->CreatePopupCounters(*_counterRoot,
                                          _inventoryContent->GetRewardsIdsByType(InventoryType::Currency));
    CloseOnClick(*_closeButton);
}

} // namespace Game
