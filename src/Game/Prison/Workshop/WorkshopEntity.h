#pragma once

#include "Game/Data/Map/WorkshopConfig.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Engine {
class Animator;
}

namespace Game {

class FeaturesService;
class IAudioService;
class WorkshopCraftService;
class WorkshopTooltip;

class WorkshopView final : public StagedView {
public:
    Vector3 UiPositionKeyUpgrade() const { return _keyUpgradePivot->Position(); }
    Vector3 UiPositionCraft() const { return _craftPivot->Position(); }

private:
    Ref<SceneObject> _keyUpgradePivot;
    Ref<SceneObject> _craftPivot;
    BOOST_DESCRIBE_CLASS(WorkshopView, (StagedView), (), (), (_keyUpgradePivot, _craftPivot))
};

/// One stage of the workshop. It moves while any craft runs or waits to be claimed.
class WorkshopStageView final : public DisposableComponent {
public:
    void Init();
    void SetCraftAnimation(bool isCrafting);

private:
    void UpdateCraftAnimation();

    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(WorkshopStageView, (DisposableComponent), (), (), (_animator))

    Inject<WorkshopCraftService> _crafts;
};

/// The building. It is built with goods and time, which turns the feature `Workshop` on. From then on its tooltip lists
/// the crafts, and opens the popup.
class WorkshopEntity final : public StagedEntity {
public:
    explicit WorkshopEntity(const WorkshopConfig& config)
        : StagedEntity(TargetType::Workshop, config.ID), _config(config)
    {
    }

    void Build() override;

    const WorkshopConfig& Config() const { return _config; }
    WorkshopView& View() const { return *_view; }
    /// Empty unless the craft tooltip is open.
    const Ref<WorkshopTooltip>& Tooltip() const { return _tooltip; }

    std::vector<Ref<SceneObject>> AllViews() const override { return StageViewsAndRoot(); }
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _keyUpgradeZone->TooltipTrigger(); }

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void CreateInteractionTooltipZones();
    void StartConstruction();
    void FinishConstruction();
    void ShowCraftTooltip();
    void HideCraftTooltip();

    Inject<UIRoots> _uiRoots;
    Inject<IAudioService> _audio;
    Inject<FeaturesService> _features;

    const WorkshopConfig& _config;
    Ref<WorkshopView> _view;
    Ref<WorkshopTooltip> _tooltip;
    Owned<Game::KeyUpgradePresenter> _presenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<InteractionTooltipZoneEntity> _keyUpgradeZone{*this};
    Owned<InteractionTooltipZoneEntity> _craftZone{*this};
    Owned<BaseDisposable> _constructionSound{*this};
};

} // namespace Game
