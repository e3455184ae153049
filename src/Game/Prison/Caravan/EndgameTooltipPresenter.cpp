#include "Game/Prison/Caravan/EndgameTooltipPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/CaravanHubEndgameTooltip.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {

void CaravanHubEndgameTooltipView::BuildView(const GameTimer& timer, FollowLogicData data)
{
    AddFollowLogic(std::move(data));
    SetTimer(timer);
    OnShow();
}

void EndgameTooltipPresenter::Show(const GameTimer& timer, Vector3 worldPosition)
{
    Hide();
    _view = Instantiate<CaravanHubEndgameTooltipView>(*this, ResourceMap::Shared_UI::CaravanHubEndgameTooltip,
                                                      _uiRoots->IngameOverlayTooltipObjectsRoot());
    _view->BuildView(timer, FollowPositionData{worldPosition});
}

void EndgameTooltipPresenter::UpdateTimer(const GameTimer& timer)
{
    if (IsShown())
        _view->SetTimer(timer);
}

void EndgameTooltipPresenter::Hide()
{
    if (const Ref<CaravanHubEndgameTooltipView> view = std::exchange(_view, {}))
        view->Close(false);
}

} // namespace Game
