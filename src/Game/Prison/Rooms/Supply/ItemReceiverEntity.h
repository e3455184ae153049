#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Map/ItemReceiverConfig.h"
#include "Game/World/Player/CarrierSpotView.h"

#include <functional>

namespace Engine {
class Image;
}

namespace Game {

struct InventoryContent;

/// The spot of an `ItemReceiverEntity`.
class ItemReceiverView final : public CarrierSpotView {
public:
    /// The config must last as long as the view.
    void BuildView(const ItemReceiverConfig& config, Ref<SceneObject> ownerTransform,
                   std::function<void()> onItemReceived, CarryType carryType);

private:
    void HandleStay(ItemCarryingView& carrier) override;

    /// In the circle. It shows the kind of item that is wanted, and stays as it is where any will do.
    Ref<Image> _icon;
    BOOST_DESCRIBE_CLASS(ItemReceiverView, (CarrierSpotView), (), (), (_icon))

    Inject<const InventoryContent> _inventoryContent;
    const ItemReceiverConfig* _config = nullptr;
    Ref<SceneObject> _ownerTransform;
    std::function<void()> _onItemReceived;
    CarryType _carryType = CarryType::None;
    /// In game time: the end of the cooldown.
    double _canGiveFrom = 0;
};

/// A spot on the floor where carriers hand their items over, one by one. It begins hidden.
class ItemReceiverEntity final : public BaseDisposable {
public:
    /// Items fly into `ownerTransform`; without one they vanish at once. The callback may be empty. Unless `carryType`
    /// is given, it takes the kind that its config names.
    ItemReceiverEntity(const ItemReceiverConfig& config, Ref<SceneObject> ownerTransform,
                       std::function<void()> onItemReceived, std::optional<CarryType> carryType = {});

    /// A hidden receiver takes nothing.
    void SetActivatedView(bool active);
    /// See `CarrierSpotView`.
    void ServePlayerIn(const Collider& area) { _view->ServePlayerIn(area); }

private:
    const ItemReceiverConfig _config;
    Ref<ItemReceiverView> _view;
};

} // namespace Game
