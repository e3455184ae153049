#pragma once

#include "Game/Data/Map/GatesConfig.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class GatesView final : public StagedView {
    BOOST_DESCRIBE_CLASS(GatesView, (StagedView), (), (), ())
};

/// The prison's entrance. Its stages are built with goods and time, in a tooltip that shows while the player is near.
class GatesEntity final : public StagedEntity {
public:
    explicit GatesEntity(const GatesConfig& config)
        : StagedEntity(TargetType::EntranceGates, config.ID), _config(config)
    {
    }

    void Build() override;

    std::vector<Ref<SceneObject>> AllViews() const override { return StageViewsAndRoot(); }
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _tooltipZone->TooltipTrigger(); }

private:
    void ShowTooltip();

    const GatesConfig& _config;
    Owned<Game::KeyUpgradePresenter> _presenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
};

} // namespace Game
