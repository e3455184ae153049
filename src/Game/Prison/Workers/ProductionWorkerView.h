#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Core/ObservableList.h"
#include "Game/Data/Values/Price.h"
#include "Game/World/Characters/ICurrencyCollector.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

class CurrencyCollectorView;
class ItemCarryingView;
struct CarryItemData;

/// Something that has reached its collector.
struct DropCollected {
    Game::Price Price;
    std::string AnalyticsPlacement;
};

/// The body of a machine's worker. Of all action points he can use only those of supply units.
class ProductionWorkerView final : public Component, public IActionPointDetector, public ICurrencyCollector {
public:
    /// The time is what he needs for one item at a supply unit, in seconds.
    void BuildView(float moveSpeed, float workerProducingTime);

    Game::NpcMoverView& NpcMoverView() const { return *_mover; }
    /// Throws for a worker who carries no stack.
    Game::ItemCarryingView& ItemCarryingView() const { return *_itemCarryingView; }
    /// Null for a worker who picks nothing up.
    Game::CurrencyCollectorView* CurrencyCollectorViewOrNull() const { return _currencyCollectorView.Get(); }

    void SetWorking(bool isWorking);
    /// Also shows or hides the load that his template brings.
    void SetCarrying(bool isCarrying);
    /// From now on he holds his arms out whenever the list has items.
    void SetCarryItems(const ObservableList<CarryItemData>& items);
    void SetAnimatorBool(const NameHash& name, bool value) { _animator->SetBool(name, value); }

    /// What reaches him is his: nothing is credited to the player.
    const Subject<DropCollected>& OnDropCollected() const { return _onDropCollected; }

    float CurrentSpeed() const override { return _mover->Speed().Value(); }
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override
    {
        return _workerProducingTime;
    }
    bool CanInteractWithActionPointByType(ActionPointType type) const override
    {
        return type == ActionPointType::SupplyUnit;
    }
    bool IsPlayer() const override { return false; }

    SceneObject& Transform() const override { return Object(); }
    void CollectDropItem(const Price& price, std::string_view analyticsPlacement) override;

private:
    Ref<Animator> _animator;
    /// These three may be left out.
    Ref<SceneObject> _carriedItem;
    Ref<Game::CurrencyCollectorView> _currencyCollectorView;
    Ref<Game::ItemCarryingView> _itemCarryingView;
    BOOST_DESCRIBE_CLASS(ProductionWorkerView, (Component), (), (),
                         (_animator, _carriedItem, _currencyCollectorView, _itemCarryingView))

    Ref<Game::NpcMoverView> _mover;
    float _workerProducingTime = 0;
    Subject<DropCollected> _onDropCollected{*this};
};

} // namespace Game
