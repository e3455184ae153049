#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Core/Clock.h"
#include "Engine/Physics/Collider.h"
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

    _circle->SetActive(config.IsNeedToShowCircle);
    if (config.IsNeedToShowCircle && carryType != CarryType::None)
        _icon->SetSprite(_inventoryContent->GetCarryItem(carryType).SpriteLink.Path());

    // The first stay comes with the enter.
    Object().GetComponent<Collider>().OnTriggerStay.Subscribe(*this, [this](const Collider& other) {
        auto* carrier = other.Object().GetComponentOrNull<ItemCarryingView>();
        if (carrier && (_servesPlayerHere || carrier->ItemCarrierType() != ItemCarrierType::Player))
            HandleContact(*carrier);
    });
}

void ItemReceiverView::ServePlayerIn(const Collider& area)
{
    _servesPlayerHere = false;
    area.OnTriggerStay.Subscribe(*this, [this](const Collider& other) {
        auto* carrier = other.Object().GetComponentOrNull<ItemCarryingView>();
        if (IsRunning() && carrier && carrier->ItemCarrierType() == ItemCarrierType::Player)
            HandleContact(*carrier);
    });
}

void ItemReceiverView::HandleContact(ItemCarryingView& carrier)
{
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
    _view->BuildView(_config, ownerTransform, std::move(onItemReceived), carryType.value_or(_config.CarryType));
    SetActivatedView(false);
}

void ItemReceiverEntity::SetActivatedView(bool active)
{
    _view->Object().SetActive(active);
}

} // namespace Game
