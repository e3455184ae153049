#include "Game/Prison/Zones/ItemPickupEntity.h"

#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/ResourceMap/Shared_Templates/ItemPickup.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

void ItemPickupView::StopVfx()
{
    if (_vfx)
        _vfx->Stop();
}

void ItemPickupEntity::ShowWantedItem()
{
    const std::string itemId = _upgrades->GetCurrentExpeditionItem().value_or("");
    // A save may name an item that is gone, which must not close all expeditions.
    if (!_items->GetItemInfo(itemId))
        return;
    // He may have it already: the game can end between his find and the step that takes the order back.
    if (_inventory->HasItem(itemId) || std::exchange(_hasShown, true))
        return;

    ItemPickupView& view = *Instantiate<ItemPickupView>(*this, ResourceMap::Shared_Templates::ItemPickup,
                                                        Pose{_config.Position, _config.Rotation});
    DropItemView& item = _dropItems->CreateDropItemEntity({Vector3(0), {itemId, 1}, "itempickup"}, true).View();
    item.Object().SetParent(&view.PivotItem(), Keep::LocalPose);
    item.OnItemStartCollecting().Subscribe(view, [&view] { view.StopVfx(); });
}

} // namespace Game
