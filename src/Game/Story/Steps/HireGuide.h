#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

class TooltipWithButtonAndMarker;
class UIService;
class UiTutorialOverlayService;

/// The finger that leads from a hire tooltip to the free try in its popup. While it points, nothing else can be tapped
/// and the warden can't walk. So it goes with what it points at, and with its task.
class HireGuide {
public:
    /// Points at the button whenever the tooltip is shown and no screen covers it, until `isDone`.
    Task<> PointAtTooltipAsync(Ref<UiItemBase> tooltip, Ref<SceneObject> button, std::function<bool()> isDone,
                               CancellationToken token);
    /// Points at the button until the popup begins to close.
    Task<> PointInPopupAsync(Ref<UiPopup> popup, Ref<SceneObject> button, CancellationToken token);
    /// Both, for a crew's stand. Ends when its popup has closed.
    Task<> LeadToFreeTryAsync(Ref<TooltipWithButtonAndMarker> tooltip, CancellationToken token);

private:
    Inject<UiTutorialOverlayService> _overlay;
    Inject<UIService> _ui;
};

} // namespace Game
