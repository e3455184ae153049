#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Prison/Production/Accumulators/BaseAccumulatorEntity.h"

#include <memory>

namespace Game {

class Cost;
class IAudioService;
class IVibrationService;
class ItemsAccumulatorView;
class SpendHelper;
struct AccumulatorConfig;

/// A store that draws its item from the inventory while the player stands on its plate.
class ItemsAccumulatorEntity final : public BaseAccumulatorEntity {
public:
    ItemsAccumulatorEntity(int inputCapacity, const std::string& targetItemId, const AccumulatorConfig& config);

    PlayerTriggerable& FeedingPlace() const override;
    void AddItem(int amount) override;
    void RemoveItem(int amount) override;

private:
    void HandlePlayerInside(bool isInside);
    void HandleCostChange(const Cost& decrease);
    void HandleStop();
    void AddAsManyAsFit(int amount);
    void RefreshCost();
    void ShowStoredValue() override;

    Inject<IAudioService> _audio;
    Inject<IVibrationService> _vibration;

    Ref<ItemsAccumulatorView> _view;
    /// What it would take to fill the store. The spend helper lowers it by what the player gives.
    std::shared_ptr<Cost> _cost;
    Owned<SpendHelper> _spendHelper{*this};
};

} // namespace Game
