#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Prison/Production/Accumulators/BaseAccumulatorEntity.h"

#include <memory>

namespace Game {

class ActionPointEntity;
class ItemsTooltip;
class ProductionPumpTooltip;
class UIRoots;
struct AccumulatorConfig;
struct ActionPointInteractionAnimationData;

/// A store of pressure: the player works a pump, one unit for each round. At the pump he sees a dial, at the pile
/// a counter.
class TimeAccumulatorEntity final : public BaseAccumulatorEntity {
public:
    /// `animationData` may be null. Throws if the record has no action point.
    TimeAccumulatorEntity(int inputCapacity, const std::string& outputItemId, const AccumulatorConfig& config,
                          std::shared_ptr<const ActionPointInteractionAnimationData> animationData);

    PlayerTriggerable& FeedingPlace() const override { return *_pumpingPlace; }
    void ShowTooltips() override;
    void HideTooltips() override;

private:
    void CreateTooltips(int inputCapacity, const std::string& outputItemId, const AccumulatorConfig& config);
    void CreateView(const AccumulatorConfig& config);
    void UpdateTooltipsVisibility();
    void ShowStoredValue() override;

    Inject<UIRoots> _uiRoots;

    Ref<PlayerTriggerable> _pumpingPlace;
    Ref<ProductionPumpTooltip> _pumpTooltip;
    Ref<ItemsTooltip> _pressureTooltip;
    Owned<ActionPointEntity> _actionPoint{*this};
    bool _isStationVisible = false;
    bool _isPlayerInside = false;
};

} // namespace Game
