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
}

const Subject<bool>& ExpeditionExitPointView::IsTriggeredByPlayer() const
{
    return _trigger->IsTriggeredByPlayer();
}

ExpeditionExitPointEntity::ExpeditionExitPointEntity()
{
    const auto view = Instantiate<ExpeditionExitPointView>(*this, ResourceMap::Expedition_Templates::ExpeditionExit,
                                                           Pose{_level->ExitPosition, {}});
    view->BuildView();
    view->IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) {
        _visit.Reset();
        if (isInside)
            AskWhetherHeLeaves();
    });
    _idleSound = _audio->PlaySoundDisposable(Sounds::ExpeditionVehicleIdle, _level->ExitPosition);
}

void ExpeditionExitPointEntity::AskWhetherHeLeaves()
{
    // A popup that can't open at once waits no longer than he does.
    _visit = Make<BaseDisposable>();
    _ui->Show<ExpeditionExitPopup>(*_visit,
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
