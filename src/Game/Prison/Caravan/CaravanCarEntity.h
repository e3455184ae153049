/*
 * Declares a caravan car as an upgradable entity that joins three parts: the view with the models,
 * the zone that notices the player, and the presenter that shows the tooltip. Stage texts, icons
 * and conditions are looked up in the upgrade content by the id of the car, so the entity keeps no
 * copy of them.
 */
#pragma once

#include "Game/Data/Map/CaravanCarConfig.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/UpgradableEntity.h"

namespace Game {

class CaravanCarView;
class UpgradesService;
struct UpgradeCondition;
struct UpgradeV2Stage;
struct UpgradesV2Content;

/// A car of the caravan, built part by part. Its tooltip shows all parts, and what the next one waits for.
class CaravanCarEntity final : public UpgradableEntity {
public:
    explicit CaravanCarEntity(const CaravanCarConfig& config)
        : UpgradableEntity(TargetType::CaravanCar, config.ID), _config(config)
    {
    }

    void Build() override;

    std::vector<Ref<SceneObject>> AllViews() const override;
    // Qualified because the method hides the type of the same name inside the class.
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _tooltipZone->TooltipTrigger(); }

private:
    void SetStage(int stageIndex);
    bool IsTooltipAvailable() const;
    void TryShowTooltip();
    void ReshowIfReleased();
    void HandleFinishClicked();

    const UpgradeV2Stage& Stage(int index) const;
    // Null unless the condition names a stage of a building.
    const UpgradeV2Stage* GetNeededStage(const UpgradeCondition& condition) const;
    bool IsNextStageLocked(int index) const;
    KeyUpgradeTooltipData CreateTooltipData(int index) const;
    KeyUpgradeTooltipCarAddonData CreateTooltipCarAddonData(int index) const;

    Inject<const UpgradesV2Content> _content;
    Inject<UpgradesService> _upgrades;

    // A reference, so the config has to outlive the car.
    const CaravanCarConfig& _config;
    // Set in Build, as is the zone, so the accessors above must not be used before it.
    Ref<CaravanCarView> _view;
    Owned<Game::KeyUpgradePresenter> _presenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
};

} // namespace Game
