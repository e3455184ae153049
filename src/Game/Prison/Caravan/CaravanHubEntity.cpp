#include "Game/Prison/Caravan/CaravanHubEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Prison_Templates_Level/Level1CaravanHubConstructor.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {

void CaravanHubEntity::Build()
{
    _view = Instantiate<CaravanHubView>(*this, ResourceMap::Prison_Templates_Level::Level1CaravanHubConstructor,
                                        Pose{_config.Position, _config.Rotation});
    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { TryShowTooltip(); }, [this] { HideTooltip(); });
    CreateStages(*_view, _config.BuildingProcessVfx, [this](int stageIndex) { SetStage(stageIndex); });
    if (std::shared_ptr<GameTimer> timer = _timers->GetActiveTimerOrNull(ENDGAME_TIMER_ID))
        FollowCountdown(std::move(timer));
}

void CaravanHubEntity::SetStage(int stageIndex)
{
    _view->SetStageAsync(stageIndex).Forget();
    if (stageIndex == 1 && !_car && !_config.CaravanCar.ID.empty())
        _car = Spawn<CaravanCarEntity>(_config.CaravanCar);
    UpdateTooltipZone();
}

void CaravanHubEntity::StartEndgameTooltip()
{
    if (!_endgameTimer)
        StartCountdown();
}

void CaravanHubEntity::StartCountdown()
{
    FollowCountdown(_timers->CreateTimer(ENDGAME_TIMER_ID, ENDGAME_DURATION_SECONDS, TimerMode::Offline));
}

void CaravanHubEntity::FollowCountdown(std::shared_ptr<GameTimer> timer)
{
    _endgameTimer = std::move(timer);
    _endgameTimer->OnCompleted().Subscribe(*this, [this] { StartCountdown(); });
    _endgamePresenter->UpdateTimer(*_endgameTimer);
    UpdateTooltipZone();
}

void CaravanHubEntity::UpdateTooltipZone()
{
    _tooltipZone->SetActive(!Stages().Index().IsLastStage() || _endgameTimer);
}

void CaravanHubEntity::TryShowTooltip()
{
    if (_endgameTimer)
        _endgamePresenter->Show(*_endgameTimer, TooltipPosition());
    else if (!Stages().Index().IsLastStage())
        ShowKeyUpgradeTooltip();
}

void CaravanHubEntity::HideTooltip()
{
    KeyUpgradePresenter().CloseTooltip();
    _endgamePresenter->Hide();
}

} // namespace Game
