#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Data/Map/ItemsProviderConfig.h"
#include "Game/Data/Values/CarryType.h"

#include <functional>

namespace Engine {
class Collider;
}

namespace Game {

class ItemCarryingView;
class ItemsProviderView;

/// A spot on the floor that offers an item each time that carriers have stood there long enough. All carriers share one
/// timer, and leaving does not reset it.
class ItemsProviderEntity final : public BaseDisposable {
public:
    /// `provideItem` takes an item out of the source, when a carrier accepts.
    ItemsProviderEntity(ItemsProviderConfig config, Vector3 itemsSpawnPosition, CarryType carryType,
                        std::function<void()> provideItem);

    void SetActive(bool active);
    /// See `CarrierSpotView`.
    void ServePlayerIn(const Collider& area);

private:
    void HandleTriggerStay(ItemCarryingView& carrier);

    const ItemsProviderConfig _config;
    Vector3 _itemsSpawnPosition;
    CarryType _carryType;
    std::function<void()> _provideItem;
    Ref<ItemsProviderView> _view;
    float _completeRelativeValue = 0;
};

} // namespace Game
