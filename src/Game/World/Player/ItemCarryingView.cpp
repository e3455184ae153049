#include "Game/World/Player/ItemCarryingView.h"

#include "Game/World/Player/ItemCarryingEntity.h"

namespace Game {

void ItemCarryingView::BuildView(ItemCarryingEntity& entity, Game::ItemCarrierType carrierType,
                                 const ReactiveProperty<float>* speed)
{
    _entity = entity;
    _carrierType = carrierType;
    _speed = speed;
}

bool ItemCarryingView::CanGiveItem(CarryType carryType) const
{
    return _entity && _entity->CanGiveItem(carryType);
}

void ItemCarryingView::TryGetItemFromSource(const GetItemFromSourceData& data)
{
    if (_entity)
        _entity->TryGetItemFromSource(data);
}

void ItemCarryingView::TryGiveItemToReceiver(const GiveItemToReceiverData& data)
{
    if (_entity)
        _entity->TryGiveItemToReceiver(data);
}

} // namespace Game
