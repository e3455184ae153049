/*
 * Fills the sheet with its subject and the currency counters, and calls OnShow last, once the
 * content is in place.
 */
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"

namespace Game {

void UpgradeRoomPopup::BuildView(const std::string& upgradeSubjectLocalizationKey)
{
    _subjectName->SetValue(upgradeSubjectLocalizationKey);
    _counters->CreatePopupCounters(*_counterRoot, _inventoryContent->GetRewardsIdsByType(InventoryType::Currency));
    // A zero offset puts the block at its anchor, as no banner needs the room below it.
    if (_inventory->WasItemEverReceived(InventoryItems::NoAds))
        _bottomBlock->SetAnchoredPosition({0, 0});
    OnShow();
}

Vector3 UpgradeRoomPopup::ItemFlightStartPos() const
{
    return _itemFlightStart->Position();
}

} // namespace Game
