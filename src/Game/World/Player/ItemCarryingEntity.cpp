#include "Game/World/Player/ItemCarryingEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Services/Settings/IVibrationService.h"

namespace Game {

namespace {

constexpr float MoveSeconds = 0.3f;

} // namespace

ItemCarryingEntity::ItemCarryingEntity(ItemCarryingView& view, int maxHoldingItems, ItemCarrierType carrierType,
                                       bool receivingEnabled, bool providingEnabled,
                                       const ReactiveProperty<float>* speed)
    : _view(view),
      _maxHoldingItems(maxHoldingItems),
      _receivingEnabled(receivingEnabled),
      _providingEnabled(providingEnabled)
{
    view.BuildView(*this, carrierType, speed);
}

bool ItemCarryingEntity::CanAddItem(CarryType carryType) const
{
    if (_items.Count() >= _maxHoldingItems)
        return false;

    const auto limit = _itemsLimitByType.find(carryType);
    return limit == _itemsLimitByType.end() ||
           std::ranges::count(_items.Items(), carryType, &CarryItemData::CarryType) < limit->second;
}

void ItemCarryingEntity::TryGetItemFromSource(const GetItemFromSourceData& data)
{
    if (!_receivingEnabled || !CanAddItem(data.CarryType))
        return;

    const AssetLink<Template>& link = _inventoryContent->GetCarryItem(data.CarryType).TemplateLink;
    data.ProvideItem();
    if (Disposed())
        return;

    const auto item = Instantiate<ItemToCarryView>(*this, link, Pose{data.ItemSpawnPos, {}});
    item->Object().SetParent(&_view->ItemsRoot(), Keep::WorldPose);
    item->MoveToStackY(HeightBelow(_items.Count()), MoveSeconds);
    _items.Add({data.CarryType, item});
    if (data.IsPlayer)
        _vibration->PlayVibration(HapticKind::LightImpact);
}

void ItemCarryingEntity::TryGiveItemToReceiver(const GiveItemToReceiverData& data)
{
    if (!CanGiveItem(data.CarryType))
        return;

    if (data.OnItemReceived)
        data.OnItemReceived();

    // Looked for again, for the receiver may have changed the stack or ended its carrier.
    if (const int index = IndexOfTopmost(data.CarryType); index >= 0 && !Disposed())
        RemoveItem(index, data.ReceiverTransform.Get());
    if (data.IsPlayer)
        _vibration->PlayVibration(HapticKind::LightImpact);
}

void ItemCarryingEntity::ClearItems()
{
    for (const CarryItemData& item : _items)
        if (item.View)
            item.View->Object().Destroy();
    _items.Clear();
}

void ItemCarryingEntity::ClearItemsByType(CarryType carryType)
{
    for (int index = _items.Count() - 1; index >= 0; --index)
        if (index < _items.Count() && _items[index].CarryType == carryType)
            RemoveItem(index, nullptr);
}

int ItemCarryingEntity::IndexOfTopmost(CarryType carryType) const
{
    int index = _items.Count() - 1;
    while (index >= 0 && carryType != CarryType::None && _items[index].CarryType != carryType)
        --index;
    return index;
}

void ItemCarryingEntity::RemoveItem(int index, SceneObject* receiver)
{
    const Ref<ItemToCarryView> item = _items[index].View;
    _items.RemoveAt(index);
    if (item && receiver)
        item->FlyInto(*receiver, MoveSeconds);
    else if (item)
        item->Object().Destroy();

    for (int above = index; above < _items.Count() && !Disposed(); ++above)
        _items[above].View->MoveToStackY(HeightBelow(above), MoveSeconds);
}

float ItemCarryingEntity::HeightBelow(int index) const
{
    float height = 0;
    for (int below = 0; below < index; ++below)
        height += _items[below].View->StackHeight();
    return height;
}

} // namespace Game
