/*
 * Lets a carrier who stays on a spot hand over items one at a time. The entity instantiates the
 * view hidden and passes it the config, the callback and the kind of item; on each stay the view
 * then decides whether this carrier may give now. The view keeps a pointer to the entity's own
 * copy of the config, so that copy has to outlive it.
 */
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/ResourceMap/Shared_Templates/ItemReceiver.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void ItemReceiverView::BuildView(const ItemReceiverConfig& config, Ref<SceneObject> ownerTransform,
                                 std::function<void()> onItemReceived, CarryType carryType)
{
    _config = &config;
    _ownerTransform = ownerTransform;
    _onItemReceived = std::move(onItemReceived);
    _carryType = carryType;

    if (config.IsNeedToShowCircle && carryType != CarryType::None)
        _icon->SetSprite(_inventoryContent->GetCarryItem(carryType).SpriteLink.Path());
    BeginToServe(config.IsNeedToShowCircle);
}

void ItemReceiverView::HandleStay(ItemCarryingView& carrier)
{
    // One pause holds for all carriers, since the view keeps a single time. If it ends at 10.5, a
    // call at 10.4 returns here and one at 10.5 goes on.
    if (Clock::GameTime() < _canGiveFrom)
        return;
    const ItemCarrierType type = carrier.ItemCarrierType();
    if (std::ranges::count(_config->CarrierTypes, type) == 0)
        return;

    // Who has nothing to give starts no pause, or he could keep the one behind him from ever having a turn.
    if (!carrier.CanGiveItem(_carryType))
        return;
    _canGiveFrom = Clock::GameTime() + _config->Cooldown;
    if (!_config->InteractOnStop || carrier.Speed() <= 0)
        carrier.TryGiveItemToReceiver({_ownerTransform, _onItemReceived, _carryType, type == ItemCarrierType::Player});
}

ItemReceiverEntity::ItemReceiverEntity(const ItemReceiverConfig& config, Ref<SceneObject> ownerTransform,
                                       std::function<void()> onItemReceived, std::optional<CarryType> carryType)
    : _config(config)
{
    _view = Instantiate<ItemReceiverView>(*this, ResourceMap::Shared_Templates::ItemReceiver,
                                          Pose{_config.Position, _config.Rotation});
    // Passes the member and not the parameter, because the view stores the address and the
    // caller's config may be gone later.
    _view->BuildView(_config, ownerTransform, std::move(onItemReceived), carryType.value_or(_config.CarryType));
    SetActivatedView(false);
}

void ItemReceiverEntity::SetActivatedView(bool active)
{
    _view->Object().SetActive(active);
}

} // namespace Game
