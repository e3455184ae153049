#include "Game/Prison/Expeditions/ExpeditionExitPointEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Prison/Expeditions/ExpeditionRewardsController.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionExitPopup.h"
#include "Game/ResourceMap/Expedition_Templates/ExpeditionExit.h"
#include "Game/ResourceMap/Shared_UI/ExpeditionExitPopup.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void ExpeditionExitPointView::BuildView()
{
    _trigger->BuildView();
    _trigger->IsTriggeredByPlayer().Subscribe(Disposables(), [this](bool isInside) {
        if (isInside)
            _playerEntered.Emit();
    });
}

ExpeditionExitPointEntity::ExpeditionExitPointEntity()
{
    const auto view = Instantiate<ExpeditionExitPointView>(*this, ResourceMap::Expedition_Templates::ExpeditionExit,
                                                           Pose{_level->ExitPosition, {}});
    view->BuildView();
    view->PlayerEntered().Subscribe(*this, [this] { OnPlayerEntered(); });
    _idleSound = _audio->PlaySoundDisposable(Sounds::ExpeditionVehicleIdle, _level->ExitPosition);
}

void ExpeditionExitPointEntity::OnPlayerEntered()
{
    _ui->Show<ExpeditionExitPopup>(*this,
                                   {UIScreenType::ExpeditionExitPopup, ResourceMap::Shared_UI::ExpeditionExitPopup},
                                   [this](ExpeditionExitPopup& popup) {
                                       popup.BuildView([this, &popup](bool leaves) { HandleChoice(popup, leaves); });
                                   });
}

void ExpeditionExitPointEntity::HandleChoice(ExpeditionExitPopup& popup, bool leaves)
{
    popup.Close(true);
    if (!leaves)
        return;
    _analytics->TrackExpeditionEnd(_rewards->IsAlreadyDoubledReward(), _rewards->GetPercentageOfFoundedRewards());
    _modes->SwitchToLevel(); // ends this entity, and all of its mode
}

} // namespace Game
