#include "Game/Story/Steps/HireGuide.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"

namespace Game {

Task<> HireGuide::PointAtTooltipAsync(Ref<UiItemBase> tooltip, Ref<SceneObject> button, std::function<bool()> isDone,
                                      CancellationToken token)
{
    const auto buttonOrNull = [this, tooltip, button] {
        const bool canBeTapped = tooltip && IsShown(tooltip->GetAnimationState()) && button->IsActiveInHierarchy() &&
                                 !_ui->IsShowingScreens();
        return canBeTapped ? button.Get() : nullptr;
    };
    const auto pointAt = [this, tooltip](SceneObject& shown) {
        return _overlay->ShowWhileHeld({.UiToHighlight = tooltip->Object(), .FingerPivot = shown, .AddBlockers = true});
    };
    return KeepFingerAsync({std::move(isDone), buttonOrNull, pointAt}, token);
}

Task<> HireGuide::PointInPopupAsync(Ref<UiPopup> popup, Ref<SceneObject> button, CancellationToken token)
{
    const auto pointAt = [this](SceneObject& shown) {
        return _overlay->ShowWhileHeld({.UiToHighlight = shown, .FingerPivot = shown, .AddBlockers = true});
    };
    return KeepFingerAsync({.isDone = [popup] { return !popup || !IsShown(popup->GetAnimationState()); },
                            .buttonOrNull = [button] { return button.Get(); },
                            .pointAt = pointAt},
                           token);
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
