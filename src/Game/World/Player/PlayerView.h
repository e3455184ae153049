#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Scene/Component.h"
#include "Game/Services/Effects/IMeshDissolvingActor.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

class ConfigSearchService;
class CurrencyCollectorView;
class InventoryService;
class ItemCarryingEntity;
class ItemCarryingView;
class PlayerMover;
struct PlayerContent;
struct ProductionStationsContent;

/// The warden. It lies on the object of his collider, so a trigger knows him by
/// `other.Object().GetComponentOrNull<PlayerView>()`.
class PlayerView final : public Component, public IActionPointDetector, public IMeshDissolvingActor, public IDestroyer {
public:
    /// Wires his parts together. He follows the joystick from then on.
    void BuildView();

    Game::CurrencyCollectorView& CurrencyCollectorView() const { return *_currencyCollectorView; }
    Game::ItemCarryingEntity& ItemCarryingEntity() const { return *_itemCarryingEntity; }

    /// Exactly 0 when he stands.
    float CurrentSpeed() const override;
    /// These two throw `std::out_of_range` for a type that no point has.
    float GetActionPointDetectorDataByType(ActionPointType type, const std::string& actionPointId) const override;
    bool CanInteractWithActionPointByType(ActionPointType type) const override;
    void StartInteraction(ActionPointType type, const ActionPointInteractionAnimationData* animation) override;
    void StopInteraction(ActionPointType type, const ActionPointInteractionAnimationData* animation) override;
    bool IsPlayer() const override { return true; }

    std::string Id() const override { return "player"; }
    Game::ToolsView& ToolsView() const override { return *_toolsView; }
    DestroyerAnimationView& AnimationView() const override { return *_animationView; }
    IDestroyerMover& Mover() const override;
    /// Only with empty hands.
    bool CanDestroy() const override;

    SceneObject& Transform() const override { return Object(); }
    void CollectDropItem(const Price& price, std::string_view analyticsPlacement) override;

private:
    void LateUpdate() override;
    void BuildCarrying();
    float InputTimeOfStation(const std::string& actionPointId) const;

    Ref<ItemCarryingView> _itemCarryingView;
    BOOST_DESCRIBE_CLASS(PlayerView, (Component), (), (), (_itemCarryingView))

    Inject<PlayerContent> _content;
    Inject<ProductionStationsContent> _stationsContent;
    Inject<ConfigSearchService> _configSearch;
    Inject<InventoryService> _inventory;
    Ref<Game::ToolsView> _toolsView;
    Ref<Game::CurrencyCollectorView> _currencyCollectorView;
    Ref<DestroyerAnimationView> _animationView;
    Owned<PlayerMover> _mover{*this};
    Owned<Game::ItemCarryingEntity> _itemCarryingEntity{*this};
};

} // namespace Game
