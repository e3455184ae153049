#include "Game/World/Player/ItemsProviderEntity.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/Template.h"
#include "Game/World/Player/ItemCarryingView.h"
#include "Game/World/Player/ItemsProviderView.h"

#include <algorithm>

namespace Game {

ItemsProviderEntity::ItemsProviderEntity(ItemsProviderConfig config, Vector3 itemsSpawnPosition, CarryType carryType,
                                         std::function<void()> provideItem)
    : _config(std::move(config)),
      _itemsSpawnPosition(itemsSpawnPosition),
      _carryType(carryType),
      _provideItem(std::move(provideItem))
{
    _view = Instantiate<ItemsProviderView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView(_config.IsNeedToShowCircle);
    _view->OnCharacterTriggerStay().Subscribe(*this, [this](ItemCarryingView& carrier) { HandleTriggerStay(carrier); });
}

void ItemsProviderEntity::SetActive(bool active)
{
    _view->Object().SetActive(active);
}

void ItemsProviderEntity::ServePlayerIn(const Collider& area)
{
    _view->ServePlayerIn(area);
}

void ItemsProviderEntity::HandleTriggerStay(ItemCarryingView& carrier)
{
    const ItemCarrierType type = carrier.ItemCarrierType();
    if (_config.CarrierTypes && std::ranges::count(*_config.CarrierTypes, type) == 0)
        return;

    _completeRelativeValue += Clock::Delta();
    if (_completeRelativeValue < _config.TimeToGetItems)
        return;

    _completeRelativeValue = 0;
    carrier.TryGetItemFromSource({_itemsSpawnPosition, _provideItem, _carryType, type == ItemCarrierType::Player});
}

} // namespace Game
