#include "Game/Story/Steps/HireGuide.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"

namespace Game {

Task<> HireGuide::PointAtTooltipAsync(Ref<UiItemBase> tooltip, Ref<SceneObject> button, std::function<bool()> isDone,
                                      CancellationToken)
{
    Guard finger;
    while (!isDone()) {
        const bool canBeTapped = tooltip && IsShown(tooltip->GetAnimationState()) && button->IsActiveInHierarchy() &&
                                 !_ui->IsShowingScreens();
        if (!canBeTapped)
            finger.Reset();
        else if (!finger)
            finger = _overlay->ShowWhileHeld({tooltip->Object(), button, /*WithFade*/ false, /*AddBlockers*/ true});
        co_await NextFrame();
    }
}

Task<> HireGuide::PointInPopupAsync(Ref<UiPopup> popup, Ref<SceneObject> button, CancellationToken)
{
    const Guard finger = _overlay->ShowWhileHeld({button, button, /*WithFade*/ false, /*AddBlockers*/ true});
    while (popup && IsShown(popup->GetAnimationState()))
        co_await NextFrame();
}

Task<> HireGuide::LeadToFreeTryAsync(Ref<TooltipWithButtonAndMarker> tooltip, CancellationToken token)
{
    constexpr UIScreenType Screen = UIScreenType::ExpeditionWorkersOfferPopup;
    _ui->WhitelistPopup(Screen);
    const auto isDone = [this, tooltip] { return !tooltip || _ui->HasOpenedScreen(Screen); };
    const Task<> opening = PointAtTooltipAsync(tooltip, tooltip->PivotButton(), isDone, token);
    co_await opening;

    // Who has bought a level before has no free try.
    if (auto* popup = _ui->GetScreen<GroupWorkersOfferPopup>(); popup && popup->OffersFreeTry()) {
        const Task<> choosing = PointInPopupAsync(*popup, popup->PivotFreeButton(), token);
        co_await choosing;
    }
    co_await Until([this] { return !_ui->HasOpenedScreen(Screen); });
}

} // namespace Game
