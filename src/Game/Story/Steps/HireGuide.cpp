#include "Game/Story/Steps/HireGuide.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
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

} // namespace Game
