#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ObservableList.h"
#include "Game/World/Player/ItemCarryingView.h"
#include "Game/World/Player/ItemToCarryView.h"

#include <map>

namespace Game {

class IVibrationService;
struct InventoryContent;

struct CarryItemData {
    Game::CarryType CarryType;
    Ref<ItemToCarryView> View;
};

/// The goods that one character carries. A request that cannot be met changes nothing.
class ItemCarryingEntity final : public BaseDisposable {
public:
    /// `speed`, the carrier's, may be null; else it lasts as long as this.
    ItemCarryingEntity(ItemCarryingView& view, int maxHoldingItems, ItemCarrierType carrierType, bool receivingEnabled,
                       bool providingEnabled, const ReactiveProperty<float>* speed = nullptr);

    /// From the bottom of the stack up.
    const ObservableList<CarryItemData>& Items() const { return _items; }

    /// Replaces an earlier limit for that type.
    void AddItemsLimitByType(CarryType carryType, int limit) { _itemsLimitByType[carryType] = limit; }
    bool CanAddItem(CarryType carryType) const;
    /// `None` stands for any kind.
    bool CanGiveItem(CarryType carryType) const { return _providingEnabled && IndexOfTopmost(carryType) >= 0; }

    void SetReceivingEnabled(bool enabled) { _receivingEnabled = enabled; }
    void SetProvidingEnabled(bool enabled) { _providingEnabled = enabled; }

    void TryGetItemFromSource(const GetItemFromSourceData& data);
    /// Gives the topmost item that fits.
    void TryGiveItemToReceiver(const GiveItemToReceiverData& data);

    /// `Items` reports one reset, and no removals.
    void ClearItems();
    void ClearItemsByType(CarryType carryType);

private:
    /// -1 if there is none.
    int IndexOfTopmost(CarryType carryType) const;
    void RemoveItem(int index, SceneObject* receiver);
    float HeightBelow(int index) const;

    Inject<InventoryContent> _inventoryContent;
    Inject<IVibrationService> _vibration;
    Ref<ItemCarryingView> _view;
    ObservableList<CarryItemData> _items{*this};
    std::map<CarryType, int> _itemsLimitByType;
    int _maxHoldingItems;
    bool _receivingEnabled;
    bool _providingEnabled;
};

} // namespace Game
