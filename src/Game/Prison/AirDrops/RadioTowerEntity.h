/*
 * Declares the radio tower as a staged entity, together with the views of the tower and of its
 * single stages. The entity owns what it creates, such as the tooltip zone, the crate and the
 * sounds, while the order service and the order tooltip are injected. It passes the reward ids and
 * the working state on to the view of the current stage, which offers those ids to the resources
 * HUD through IResourcesHudTrigger.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Game/Data/Map/RadioTowerConfig.h"
#include "Game/Prison/AirDrops/RadioTowerBoxEntity.h"
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"
#include "Game/World/Player/IResourcesHudTrigger.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class AirDropOrderTooltipPresenter;

class RadioTowerView final : public StagedView {
    BOOST_DESCRIBE_CLASS(RadioTowerView, (StagedView), (), (), ())
};

class RadioTowerStageView final : public Component, public IResourcesHudTrigger {
public:
    // Called for stages above 0 only, so the list of stage 0 stays empty.
    void BuildView(std::vector<std::string> resourcesToTrigger) { _resourcesToTrigger = std::move(resourcesToTrigger); }
    std::vector<std::string> ResourcesToTrigger() const override { return _resourcesToTrigger; }

    void SetWorkingState(bool isWorking) { _animator->SetBool("IsWorking", isWorking); }
    /// Only of a stage that is left by building.
    const Ref<SceneObject>& BuildingVfxSpawnPoint() const { return _buildingVfxSpawnPoint; }

private:
    Ref<Animator> _animator;
    Ref<SceneObject> _buildingVfxSpawnPoint;
    // Lists the fields that belong to the template. The resource ids are left out because
    // BuildView sets them at run time.
    BOOST_DESCRIBE_CLASS(RadioTowerStageView, (Component), (), (), (_animator, _buildingVfxSpawnPoint))

    std::vector<std::string> _resourcesToTrigger;
};

/// Stage 0 is a ruin, which is repaired with goods and time. From then on its tooltip takes orders for air drops, it
/// sends while one is on its way, and the crate lands beside it.
class RadioTowerEntity final : public StagedEntity {
public:
    explicit RadioTowerEntity(const RadioTowerConfig& config)
        : StagedEntity(TargetType::RadioTower, config.ID), _config(config)
    {
    }

    void Build() override;

    // The method has the same name as its return type and hides it inside the class, hence the
    // qualified Game::KeyUpgradePresenter here and below.
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }
    // Needs the zone, so it may be called only after Build has made it.
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _tooltipZone->TooltipTrigger(); }

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void InitializeOrder();
    void HandleOrderStateUpdated();
    void StartConstruction();
    void FinishConstruction();
    void ShowTooltip();
    void HideTooltip();

    Inject<AirDropOrderTooltipPresenter> _orderTooltip;
    Inject<AirDropOrderService> _orders;
    Inject<IAudioService> _audio;

    // Held by reference, so the config must outlive the entity.
    const RadioTowerConfig& _config;
    /// Of the newest stage.
    Ref<RadioTowerStageView> _stageView;
    Owned<Game::KeyUpgradePresenter> _presenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<StartIdleFinishComplexSound> _constructionSound{*this};
    Owned<BuildingEffects> _buildingEffects{*this, Make<BuildingEffects>()};
    // Null until the end of Build, after the first stages have been created.
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
    // Null until a stage above 0 is created, and InitializeOrder relies on that to do its setup
    // once.
    Owned<RadioTowerBoxEntity> _box{*this};
    // Holds the looping sound while an order is waiting. Resetting it ends the sound.
    Owned<BaseDisposable> _idleSound{*this};
};

} // namespace Game
