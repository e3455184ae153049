#pragma once

#include "Engine/Core/Task.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class BlockerService;
class HammerService;
class IAudioService;
class ITutorialSkipping;
class InteractionTooltipZoneEntity;
class UIService;
class UpgradesService;
enum class KeyUpgradeStateType;
struct ToolsContent;
struct ToolsUpgradePointConfig;

class ToolsUpgradePointView final : public StagedView {
    BOOST_DESCRIBE_CLASS(ToolsUpgradePointView, (StagedView), (), (), ())
};

/// The anvil on which hammers are made. Each stage is a level of the hammer, and raises the player's to that. A new
/// hammer is shown as soon as it is finished.
class ToolsUpgradePointEntity final : public StagedEntity {
public:
    ToolsUpgradePointEntity(ToolsUpgradePointView& view, const ToolsUpgradePointConfig& config);
    void Build() override;

    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void TryShowKeyUpgrade();
    void OfferNextHammer();
    void HandleKeyUpgradeStateChanged(KeyUpgradeStateType state);
    Task<> ShowNewHammer();

    Inject<ToolsContent> _content;
    Inject<HammerService> _hammer;
    Inject<UpgradesService> _upgrades;
    Inject<IAudioService> _audio;
    Inject<UIService> _ui;
    Inject<BlockerService> _blockers;
    Inject<ITutorialSkipping> _tutorial;
    const ToolsUpgradePointConfig& _config;
    Owned<Game::KeyUpgradePresenter> _presenter;
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
    Owned<BaseDisposable> _workSound{*this};
};

} // namespace Game
