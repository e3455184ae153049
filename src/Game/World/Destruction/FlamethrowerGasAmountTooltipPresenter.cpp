/*
 * Creates the gas tooltip at the start of a level and shows or hides it on request, until the
 * booster is owned for good. From then on _tooltip is empty, and requests do nothing.
 */
#include "Game/World/Destruction/FlamethrowerGasAmountTooltipPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/FlamethrowerGasAmountTooltip.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Destruction/FlamethrowerGasAmountTooltip.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

void FlamethrowerGasAmountTooltipPresenter::StartLevel()
{
    if (_booster.IsForeverBoosterPurchased())
        return;

    _tooltip = Instantiate<FlamethrowerGasAmountTooltip>(*this, ResourceMap::Shared_UI::FlamethrowerGasAmountTooltip,
                                                         _uiRoots.IngameOverlayTooltipObjectsRoot());
    _tooltip->BuildView(FollowTransformData{_player.PlayerView()->Object(), Axis::Up * PLAYER_OFFSET});
    // Matches _isActive, which starts as false.
    _tooltip->HideImmediately();
    // A booster that runs only for a while fails the condition and leaves the tooltip in place.
    // The exchange empties the field before Close, so that later requests find none.
    _booster.OnBoosterStarted().SubscribeOnce(
        *this, [this] { return _booster.IsForeverBoosterPurchased(); },
        [this] { std::exchange(_tooltip, {})->Close(false); });
}

void FlamethrowerGasAmountTooltipPresenter::SetFlamethrowerTooltipActive(bool active)
{
    if (!_tooltip || std::exchange(_isActive, active) == active)
        return;
    if (active)
        _tooltip->OnShow();
    else
        _tooltip->OnHide();
}

} // namespace Game
