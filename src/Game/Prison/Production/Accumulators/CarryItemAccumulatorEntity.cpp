/*
 * Stands a plate with an item receiver in the map and counts one unit for each item that the
 * receiver reports while there is room. Every change of the count comes back through
 * ShowStoredValue, which refreshes the number on the plate and shows the receiver as active or
 * not.
 */
#include "Game/Prison/Production/Accumulators/CarryItemAccumulatorEntity.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Prison/Production/Accumulators/AccumulatorViews.h"
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"
#include "Game/ResourceMap/Shared_Templates/ItemsAccumulator.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

CarryItemAccumulatorEntity::CarryItemAccumulatorEntity(int inputCapacity, const std::string& inputItemId,
                                                       const AccumulatorConfig& config)
    : BaseAccumulatorEntity(config.ID, inputCapacity, inputItemId)
{
    const std::optional<CarryType> carryType = ParseEnum<CarryType>(inputItemId);
    if (!carryType)
        throw std::runtime_error(
            fmt::format("The store '{}' takes '{}', which is no CarryType", config.ID, inputItemId));
    if (!config.ItemReceiverConfig)
        throw std::runtime_error(fmt::format("The store '{}' takes carried items, but has no receiver", config.ID));

    _view = Instantiate<ItemsAccumulatorView>(*this, ResourceMap::Shared_Templates::ItemsAccumulator,
                                              Pose{config.Position, config.Rotation});
    _view->BuildView(inputCapacity, inputItemId);
    _receiver = Make<ItemReceiverEntity>(
        *config.ItemReceiverConfig, _view->Object(), [this] { OnCarryItemReceived(); }, *carryType);
    _receiver->ServePlayerIn(_view->Object().GetComponent<Collider>());
    // Last, because it uses both the view and the receiver; it brings the saved count to them.
    ShowStoredValue();
}

PlayerTriggerable& CarryItemAccumulatorEntity::FeedingPlace() const
{
    return _view->Object().GetComponent<PlayerTriggerable>();
}

void CarryItemAccumulatorEntity::OnCarryItemReceived()
{
    // The base adds without a limit, so the capacity has to be checked here.
    if (CanAddItem())
        AddItem(1);
}

void CarryItemAccumulatorEntity::ShowStoredValue()
{
    _view->UpdateAmount(InputItems());
    // At 10 of 10 the receiver is shown as inactive, and a RemoveItem that leaves 9 makes it
    // active again.
    _receiver->SetActivatedView(CanAddItem());
}

} // namespace Game
