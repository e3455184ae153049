/*
 * Creates a timer bubble among the in-game tooltips and ties it to a worker. The constructor does
 * the whole set-up, so SetVisible can rely on the bubble being there.
 */
#include "Game/Prison/Workers/WorkerCountdown.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/WorkerTooltipWithTimerSmall.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {

WorkerCountdown::WorkerCountdown(const GameTimer& timer, SceneObject& worker)
{
    _tooltip = Instantiate<TooltipWithTimer>(*this, ResourceMap::Shared_UI::WorkerTooltipWithTimerSmall,
                                             _uiRoots->IngameTooltipObjectsRoot());
    // Behind the bubbles that have buttons.
    _tooltip->Object().SetSiblingIndex(0);
    // The bubble gets its timer and target before OnShow is called.
    _tooltip->BuildView(timer, FollowTransformData{worker, OverWorker});
    _tooltip->OnShow();
}

void WorkerCountdown::SetVisible(bool isVisible)
{
    SetShown(_tooltip, isVisible);
}

} // namespace Game
