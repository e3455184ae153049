/*
 * Declares a station that refills the flamethrower, and its view. The entity joins three parts: an
 * action point that reports when the player works, the gas service that holds the amount, and a
 * tooltip that shows it. Build must run before the private methods, because they use the view, the
 * tooltip and the action point that it creates.
 */
#pragma once

#include "Engine/Scene/Component.h"
#include "Game/World/Levels/MapEntity.h"
#include "Game/World/Stages/TooltipTrigger.h"

namespace Engine {
class Animator;
} // namespace Engine

namespace Game {

class ActionPointEntity;
class AdsManagerService;
class AnalyticsContextService;
class ExpeditionGasService;
class ExpeditionSceneSaveService;
class FeaturesService;
class FlamethrowerBoosterService;
class GasStationTooltip;
class UIRoots;
struct GasStationConfig;
struct LevelConfig;
struct ToolsContent;

class GasStationView final : public Component {
public:
    SceneObject& TooltipRoot() const { return *_tooltipRoot; }
    void SetWorkingState(bool isWorking);

private:
    Ref<Animator> _animator;
    Ref<SceneObject> _tooltipRoot;
    BOOST_DESCRIBE_CLASS(GasStationView, (Component), (), (), (_animator, _tooltipRoot))
};

/// Fills the flamethrower, portion by portion, while the player stands on its ring. The ring is there while the tank
/// has room. Only an expedition can have one.
class GasStationEntity final : public MapEntity {
public:
    explicit GasStationEntity(const GasStationConfig& config);
    ~GasStationEntity() override;

    void Build() override;

    const GasStationConfig& Config() const { return _config; }
    // Depends on the feature alone, so a player who has just the booster gets no tooltip.
    bool CanShowTooltip() const;

private:
    void CreateTooltip();
    void SetTooltipShown(bool shown);
    void RedrawTooltip();
    bool IsTankFull() const;
    // Safe to repeat: it derives the ring's state from the tank and keeps none of its own.
    void UpdateActionPoint();
    void HandleGasChanged();
    void ActionPointActionCompleted();
    void UpdateWorkingState(bool isWorking);
    void SendAnalyticsForFilling(int fills);

    Inject<ExpeditionGasService> _gas;
    Inject<FlamethrowerBoosterService> _booster;
    Inject<const ToolsContent> _content;
    Inject<AnalyticsContextService> _analyticsContext;
    Inject<UIRoots> _uiRoots;
    Inject<FeaturesService> _features;
    Inject<AdsManagerService> _ads;
    Inject<const LevelConfig> _level;
    Inject<ExpeditionSceneSaveService> _sceneSave;

    // Held by reference, so the config must outlive the station.
    const GasStationConfig& _config;
    Owned<TooltipTrigger> _tooltipTrigger{*this, Make<TooltipTrigger>()};
    // Empty until Build.
    Owned<ActionPointEntity> _actionPoint{*this};
    Ref<GasStationView> _view;
    Ref<GasStationTooltip> _tooltip;
    /// Since he stepped onto the ring.
    int _fills = 0;
};

} // namespace Game
