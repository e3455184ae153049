#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Prison/Production/Accumulators/BaseAccumulatorEntity.h"

namespace Game {

class ItemReceiverEntity;
class ItemsAccumulatorView;
struct AccumulatorConfig;

/// A store that takes what is carried to it, one unit for each item.
class CarryItemAccumulatorEntity final : public BaseAccumulatorEntity {
public:
    /// Throws unless `inputItemId` names a `CarryType` and the record has an item receiver.
    CarryItemAccumulatorEntity(int inputCapacity, const std::string& inputItemId, const AccumulatorConfig& config);

    PlayerTriggerable& FeedingPlace() const override;

private:
    void OnCarryItemReceived();
    void ShowStoredValue() override;

    Ref<ItemsAccumulatorView> _view;
    Owned<ItemReceiverEntity> _receiver{*this};
};

} // namespace Game
