#pragma once

#include "Game/Data/Map/CaravanHubConfig.h"
#include "Game/Prison/Caravan/CaravanCarEntity.h"
#include "Game/Prison/Caravan/EndgameTooltipPresenter.h"
#include "Game/World/Stages/AnimatedBuildingEntity.h"

namespace Game {

class TimerService;

class CaravanHubView final : public AnimatedBuildingView {
    BOOST_DESCRIBE_CLASS(CaravanHubView, (AnimatedBuildingView), (), (), ())
};

/// The caravan's yard. Its stage 1 brings the first car. At the end of the main line it shows a countdown, which starts
/// over whenever it runs out in the prison, and stays away if it has run out while the player was gone.
class CaravanHubEntity final : public AnimatedBuildingEntity {
public:
    static constexpr const char* ENDGAME_TIMER_ID = "caravan_hub_endgame";
    static constexpr int ENDGAME_DURATION_SECONDS = 30 * 24 * 60 * 60;

    explicit CaravanHubEntity(const CaravanHubConfig& config)
        : AnimatedBuildingEntity(TargetType::CaravanHub, config.ID), _config(config)
    {
    }

    void Build() override;

    /// Does nothing while the countdown runs.
    void StartEndgameTooltip();

    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return _tooltipZone->TooltipTrigger(); }

private:
    void SetStage(int stageIndex);
    void StartCountdown();
    void FollowCountdown(std::shared_ptr<GameTimer> timer);
    void UpdateTooltipZone();
    void TryShowTooltip();
    void HideTooltip();

    Inject<TimerService> _timers;

    const CaravanHubConfig& _config;
    Ref<CaravanHubView> _view;
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
    Owned<CaravanCarEntity> _car{*this};
    Owned<EndgameTooltipPresenter> _endgamePresenter{*this, Make<EndgameTooltipPresenter>()};
    /// Null before the endgame.
    std::shared_ptr<GameTimer> _endgameTimer;
};

} // namespace Game
