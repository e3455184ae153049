#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Data/Map/SupplyRoomConfig.h"
#include "Game/World/Stages/UpgradableEntity.h"

namespace Engine {
class Animator;
}

namespace Game {

class ActionPointEntity;
class AnalyticsContextService;
class ProductionWorkerEntity;
class ShelfEntity;
class ShelvesService;

class SupplyUnitView final : public Component {
public:
    void BuildView() { SetVisible(false); }
    void SetVisible(bool isVisible);
    void SetWorking(bool isWorking);

private:
    Ref<SceneObject> _visibleObject;
    /// May be left out.
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(SupplyUnitView, (Component), (), (), (_visibleObject, _animator))
};

/// A machine that makes one item for its shelf each time that somebody has worked at it long enough. It stands from
/// stage 1 on, and stage 2 hands it over to its worker.
class SupplyUnitEntity final : public UpgradableEntity {
public:
    SupplyUnitEntity(const SupplyUnitConfig& config, ShelfEntity& shelf);

    void Build() override;

    const SupplyUnitConfig& Config() const { return _config; }
    /// Where its goods go.
    const ShelfEntity& Shelf() const { return *_shelf; }

private:
    void CreateStage(int stageIndex);
    void SetUpMachine();
    void ActivateWorker();
    void CheckShelf();
    void FinishItem();

    Inject<const ShelvesService> _shelves;
    Inject<AnalyticsContextService> _analyticsContext;

    const SupplyUnitConfig& _config;
    Ref<ShelfEntity> _shelf;
    Ref<SupplyUnitView> _view;
    /// Empty for a unit that only the player works.
    Owned<ProductionWorkerEntity> _worker{*this};
    /// Empty until the machine stands.
    Owned<ActionPointEntity> _actionPoint{*this};
};

} // namespace Game
