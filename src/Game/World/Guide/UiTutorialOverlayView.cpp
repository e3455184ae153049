/*
 * Builds the overlay in one go: it lifts the highlighted element above the darkness, fades the
 * darkness in and places the finger. After that only the finger is updated, once per frame, to
 * follow its pivot. Changes to the highlighted element are tied to the end of this view, which
 * puts them back.
 */
#include "Game/World/Guide/UiTutorialOverlayView.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/TutorialFinger.h"

namespace Game {

namespace {

constexpr float FadeSeconds = 0.2f;
constexpr int OrdersAboveOverlay = 2;

/// What the hand takes up to the right of its tip, and below it.
constexpr float HandReach = 270;

} // namespace

void UiTutorialOverlayView::BuildView(const UiTutorialOverlayInfo& info)
{
    if (info.UiToHighlight)
        Lift(*info.UiToHighlight);

    // The template's own alpha is the goal of the fade, so it is read before it is set to 0.
    // Without a fade the image stays invisible, yet it still catches touches if blockers are asked
    // for.
    const float defaultFadeAlpha = _dim->Alpha();
    _dim->SetAlpha(0);
    _dim->SetCatchesTouches(info.AddBlockers);
    if (info.WithFade)
        Tweens::Fade(*_dim, defaultFadeAlpha, FadeSeconds);

    _finger = Instantiate(*this, ResourceMap::Shared_UI::TutorialFinger, Object());
    _fingerPivot = info.FingerPivot;
    // Places the finger at once, so that it doesn't wait for the first late update.
    FollowPivot();
    // Tooltips follow the camera in the late update.
    FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*this, [this] { FollowPivot(); });
}

void UiTutorialOverlayView::Lift(SceneObject& element)
{
    Ref<Canvas> canvas = element.GetComponentOrNull<Canvas>();
    if (canvas) {
        // The element had a canvas of its own, so its former settings are noted before they
        // change. The element may go before the overlay does, hence the check inside.
        AddCleanUp([canvas, overrides = canvas->OverridesSorting(), order = canvas->SortingOrder()] {
            if (canvas) {
                canvas->SetOverridesSorting(overrides);
                canvas->SetSortingOrder(order);
            }
        });
    } else {
        canvas = element.AddComponent<Canvas>();
        canvas->EndWith(*this);
    }
    canvas->SetOverridesSorting(true);
    canvas->SetSortingOrder(_canvas->SortingOrder() + OrdersAboveOverlay);
}

void UiTutorialOverlayView::FollowPivot()
{
    // With the pivot gone, the finger stays where it was last.
    if (!_fingerPivot)
        return;

    _finger->SetPosition(_fingerPivot->Position());

    // Near the right or the lower edge, the hand comes from the other side.
    const Rect screen = Object().GetComponent<RectTransform>().GetRect();
    const Vector3 tip = _finger->LocalPosition();
    // Both edges are checked anew each time, so the hand turns back when there is room. With a
    // right edge at 540, a tip at x = 300 would need 570, so the hand is mirrored; at x = 200 it
    // needs 470 and is not.
    _finger->SetLocalScale({tip.x + HandReach > screen.max.x ? -1 : 1, tip.y - HandReach < screen.min.y ? -1 : 1, 1});
}

} // namespace Game
