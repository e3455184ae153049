#pragma once

#include "Engine/Animation/NameHash.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class DisposableFX;
class FXService;
class IAccumulatorEntity;
class IAudioService;
class IProductionProgressTooltip;
class InteractionTooltipZoneEntity;
class ProductionCapacityTooltip;
class ProductionStationCreator;
class ProductionStationStage0View;
class ProductionStationStage1View;
class ProductionWorkerEntity;
class RequirementNotMetWorkerPresenter;
class RescuableWorkerEntity;
class StackOfMoneyEntity;
class StartIdleFinishComplexSound;
struct ProductionStationContent;
struct ProductionStationsContent;

/// A machine that turns what is in its store into goods on its pile, batch after batch. Stage 0 is its building site.
/// It unlocks when it is built and whoever it needs is rescued: only then has it a store, a pile and a worker.
class ProductionStationEntity final : public StagedEntity {
public:
    /// Seconds from the end of the building to the unlock.
    static constexpr float REVERSE_ANIMATION_DURATION = 4;
    static constexpr std::string_view WATER_TOWER_ID = "WaterTower_1";

    /// Throws if the section "ProductionStations" does not know it.
    explicit ProductionStationEntity(const ProductionStationConfig& config);
    ~ProductionStationEntity() override;

    void Build() override;

    const ProductionStationConfig& Config() const { return _config; }

    /// Null and 0 before the unlock.
    IAccumulatorEntity* AccumulatorEntity() const;
    int ItemStackCount() const;

    /// Unlocks it whatever it waits for: after its stage was given, not bought.
    void EnsureUnlocked() { UnlockStation(); }

    std::vector<Ref<SceneObject>> AllViews() const override;
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override;
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override;

private:
    // Building
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void CreateKeyUpgradeZone();
    void StartBuildingAnimation();
    Task<> FinishBuildingAnimationAsync();

    // Unlocking
    bool CanUnlock() const;
    RescuableWorkerEntity* OuterWorkerOrNull() const;
    void TryUnlockStation();
    void SubscribeOnEvents();
    void WaitForRescue(const RescuableWorkerEntity& worker);
    void UnlockStation();

    // Working
    Task<> InfiniteProduceAsync();
    bool UpdateTooltipsAndReturnCanWork();
    void ShowWorking(bool isWorking);
    void ShowBatchTime(float seconds);
    void HandleAccumulatorInteractionChanged(bool isInteracting);
    void SetStationAnimatorBool(const NameHash& parameter, bool value);

    void ShowStationTooltips();
    void HideStationTooltips();

    Inject<UpgradesService> _upgrades;
    Inject<ProductionStationsContent> _stationsContent;
    Inject<IAudioService> _audio;
    Inject<FXService> _fx;

    const ProductionStationConfig& _config;
    const ProductionStationContent& _content;
    std::unique_ptr<ProductionStationCreator> _creator;
    std::vector<std::string> _stationResources;

    /// Each from when its stage is built.
    Ref<ProductionStationStage0View> _site;
    Ref<ProductionStationStage1View> _machine;

    Owned<Game::KeyUpgradePresenter> _keyUpgradePresenter{*this};
    Owned<TooltipTrigger> _tooltipTrigger{*this};
    Owned<InteractionTooltipZoneEntity> _keyUpgradeZone{*this};
    Owned<StartIdleFinishComplexSound> _constructionSound{*this};
    bool _isUnderConstruction = false;
    Owned<DisposableFX> _buildingEffect{*this};

    Owned<RescuableWorkerEntity> _rescuableWorker{*this};
    Owned<RequirementNotMetWorkerPresenter> _workerRequiredPresenter{*this};
    /// While it waits for something to unlock.
    Owned<BaseDisposable> _unlockSubscriptions{*this};

    Owned<StackOfMoneyEntity> _itemStack{*this};
    Owned<IAccumulatorEntity> _accumulator{*this};
    Owned<ProductionWorkerEntity> _productionWorker{*this};
    Ref<ProductionCapacityTooltip> _capacityTooltip;
    Ref<IProductionProgressTooltip> _progressTooltip;
    Owned<BaseDisposable> _workSound{*this};
    Owned<BaseDisposable> _interactionSound{*this};
};

} // namespace Game
