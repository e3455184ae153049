#pragma once

#include "Game/Services/Effects/AnimatedStagesView.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/UpgradableEntity.h"

namespace Game {

class ActionPointEntity;
class AnalyticsContextService;
class ExpeditionGlobalSaveService;
class IAudioService;
class TooltipWithButtonAndMarker;
class UIRoots;
class UIService;
struct ExpeditionCarConfig;
struct LevelGroupContent;

class ExpeditionCarView final : public AnimatedStagesView {
public:
    /// The seats of the crew.
    const std::vector<Ref<SceneObject>>& WorkersPoints() const { return _workersPoints; }
    SceneObject& BuildingVfxSpawnPoint() const { return *_buildingVfxSpawnPoint; }
    SceneObject& BuildingTooltipSpawnPoint() const { return *_buildingTooltipSpawnPoint; }

private:
    std::vector<Ref<SceneObject>> _workersPoints;
    Ref<SceneObject> _buildingVfxSpawnPoint;
    Ref<SceneObject> _buildingTooltipSpawnPoint;
    BOOST_DESCRIBE_CLASS(ExpeditionCarView, (AnimatedStagesView), (), (),
                         (_workersPoints, _buildingVfxSpawnPoint, _buildingTooltipSpawnPoint))
};

/// The truck in the prison's parking. It is built with goods and time. Once it is whole its engine runs, and both its
/// tooltip and its ring lead to the expeditions.
class ExpeditionCarEntity final : public UpgradableEntity {
public:
    explicit ExpeditionCarEntity(const ExpeditionCarConfig& config);
    ~ExpeditionCarEntity() override;

    void Build() override;

    ExpeditionCarView& View() const { return *_view; }
    TooltipWithButtonAndMarker& GoTooltip() const { return *_goTooltip; }
    const std::vector<Ref<SceneObject>>& WorkersPoints() const { return _view->WorkersPoints(); }

    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_keyUpgradePresenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _tooltipZone->TooltipTrigger(); }

private:
    void CreateGoTooltip();
    void CreateTooltipTriggers();
    void StartConstruction();
    void SetStage(int index);
    Task<> EnableIndicationAsync();
    void ShowPopup();

    Inject<UIService> _ui;
    Inject<UIRoots> _uiRoots;
    Inject<const LevelGroupContent> _levelGroup;
    Inject<ExpeditionGlobalSaveService> _expeditions;
    Inject<AnalyticsContextService> _analyticsContext;
    Inject<IAudioService> _audio;

    const ExpeditionCarConfig& _config;
    Owned<TooltipTrigger> _tooltipTrigger{*this, Make<TooltipTrigger>()};
    Owned<Game::KeyUpgradePresenter> _keyUpgradePresenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
    Owned<ActionPointEntity> _actionPoint{*this};
    Owned<BaseDisposable> _idleSound{*this};
    /// From his wish to drive until he walks away.
    Owned<BaseDisposable> _visit{*this};
    Owned<BuildingEffects> _buildingEffects{*this, Make<BuildingEffects>()};
    Ref<ExpeditionCarView> _view;
    Ref<TooltipWithButtonAndMarker> _goTooltip;
};

} // namespace Game
