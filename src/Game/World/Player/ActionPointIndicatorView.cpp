/*
 * Keeps a bubble over a spot in the world and animates its scale. `BuildView` must come first: it
 * stores the position, hides the object at scale 0 and listens to the progress. `Show` then makes
 * the follower and lets the bubble grow. Progress fills the mask and keeps the bubble throbbing,
 * and a full one hides it. The scale tweens all start in `ScaleRoot`, which kills the one before,
 * so that two never pull at the same scale.
 */
#include "Game/World/Player/ActionPointIndicatorView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {

namespace {

constexpr float ShowSeconds = 0.4f;
constexpr float HideSeconds = 0.2f;
/// After the last progress.
constexpr float ShakeSeconds = 2;

/// Fades the bubble out before the screen's edge cuts it, or the ring that it speaks of.
void FadeAtScreenEdge(SceneObject& bubble, const SceneObject& ring)
{
    constexpr float FadeShareOfWidth = 0.02f;
    const Rect words = bubble.GetComponent<RectTransform>().ScreenRect();
    const Rect sign = ring.GetComponent<RectTransform>().ScreenRect();
    // The smallest gap to the screen's edges on each axis, over both rectangles. It is negative
    // where one of them reaches past the edge.
    const Vector2 room = glm::min(glm::min(words.min, sign.min), Screen::Size() - glm::max(words.max, sign.max));
    // On a screen 1000 wide the fade spans 20, so a room of 10 gives 0.5. Values outside 0 to 1
    // are handed on as they are.
    bubble.GetComponent<CanvasGroup>().SetAlpha(std::min(room.x, room.y) / (Screen::Size().x * FadeShareOfWidth));
}

} // namespace

void ActionPointIndicatorView::BuildView(const ReactiveProperty<float>& progress, Vector3 position)
{
    _position = position;
    Object().SetActive(false);
    Object().SetParent(&_uiRoots->IngameIndicators(), Keep::LocalPose);
    _root->SetLocalScale(Vector3(0));
    progress.Subscribe(Disposables(), [this](float share) { SetProgress(share); });
}

void ActionPointIndicatorView::Show()
{
    _isShown = true;
    _maskImage->SetFillAmount(0);
    _follow = Make<FollowLogic>(FollowPositionData{_position}, *_root);
    // Subscribed after the follower, so it sees where the bubble is drawn in this frame.
    FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*_follow, [this] {
        if (SaysWhy())
            FadeWords();
    });
    Object().SetActive(true);
    ScaleRoot(_size, ShowSeconds, Ease::OutBounce);
}

bool ActionPointIndicatorView::SaysWhy() const
{
    // Also covers the bubble being left out, so `FadeWords` may use it without a check.
    return _interactionBlockedBubble && _interactionBlockedBubble->IsActiveInHierarchy();
}

void ActionPointIndicatorView::FadeWords()
{
    const StaysSeen* warden = StaysSeen::WalkerOrNull();
    const Rect words = _interactionBlockedBubble->GetComponent<RectTransform>().ScreenRect();
    // Without a warden, only the screen's edge matters.
    const bool isInHisWay = warden && (!words.Intersection(warden->ScreenRect()).IsEmpty() ||
                                       !IsNearestToSayThis(warden->Object().Position()));
    if (isInHisWay)
        _interactionBlockedBubble->GetComponent<CanvasGroup>().SetAlpha(0);
    else
        FadeAtScreenEdge(*_interactionBlockedBubble, *_root);
}

bool ActionPointIndicatorView::IsNearestToSayThis(Vector3 warden) const
{
    // Two bubbles with the same text 3 apart share one voice, while at 5 apart both speak. At
    // equal distance from the warden neither is nearer, so both speak. This bubble is in the
    // roster too, but cannot be nearer than itself.
    constexpr float SideBySide = 4;
    bool isNearest = true;
    Roster<ActionPointIndicatorView>::ForEach([&](const ActionPointIndicatorView& other) {
        if (other.SaysWhy() && other._unlockText == _unlockText &&
            glm::distance(other._position, _position) < SideBySide &&
            glm::distance(other._position, warden) < glm::distance(_position, warden))
            isNearest = false;
    });
    return isNearest;
}

void ActionPointIndicatorView::Hide()
{
    _maskImage->SetFillAmount(0);
    PlayHideAnimation();
}

void ActionPointIndicatorView::PlayHideAnimation()
{
    _isShown = false;
    _shaking.Reset();
    // The follower lasts until the bubble has shrunk, so that it stays over its spot meanwhile. A
    // `Show` in that time kills this tween, and the object stays active.
    ScaleRoot(Vector3(0), HideSeconds, Ease::InBounce).OnComplete(*this, [this] {
        Object().SetActive(false);
        _follow.Reset();
    });
}

void ActionPointIndicatorView::SetInteractingStatus(bool isBlocked)
{
    if (!_interactionBlocked)
        return;

    // Without a key the words are left alone, and only the sign below switches.
    if (!_unlockText.empty()) {
        _interactionBlockedBubbleText->SetValue(_unlockText);
        _interactionBlockedBubble->SetActive(isBlocked);
    }
    _interactionBlocked->SetActive(isBlocked);
}

void ActionPointIndicatorView::SetProgress(float progress)
{
    _maskImage->SetFillAmount(progress);
    // `_isShown` is false once hiding has begun. Without that check the progress of a next round
    // would throb, and its scaling would kill the hide tween together with the step that
    // deactivates the object.
    if (progress >= 1)
        PlayHideAnimation();
    else if (progress > 0 && _isShown)
        Shake();
}

void ActionPointIndicatorView::Shake()
{
    // Each progress moves the end to two seconds from now. A throb already running goes on, for a
    // restart would throw it back to its smallest swing.
    _shakesUntil = Clock::UnscaledTime() + ShakeSeconds;
    if (_shaking)
        return;

    _shaking = Make<BaseDisposable>();
    _currentScaleDelta = _startScaleDelta;
    Tweens::Between(*_shaking, _startScaleDelta, _maxScaleDelta, _growDuration, [this](float delta) {
        _currentScaleDelta = delta;
    }).SetEase(Ease::InOutSine);
    EveryFrame(*_shaking, [this] {
        if (Clock::UnscaledTime() >= _shakesUntil)
            StopShaking();
    });
    Pulse(1);
}

void ActionPointIndicatorView::Pulse(float direction)
{
    // With a size of 1 and a delta of 0.02 the scale swings between 1.02 and 0.98. Each swing
    // starts the opposite one when it is done, until `_shaking` ends and breaks the chain.
    ScaleRoot(_size * (1 + _currentScaleDelta * direction), _pulseDuration, Ease::InOutSine)
        .EndWith(*_shaking)
        .OnComplete(*_shaking, [this, direction] { Pulse(-direction); });
}

void ActionPointIndicatorView::StopShaking()
{
    // Ended before the size is restored, or a running swing would overwrite it.
    _shaking.Reset();
    _root->SetLocalScale(_size);
}

Tween ActionPointIndicatorView::ScaleRoot(Vector3 scale, float seconds, Ease ease)
{
    Tweens::KillAll(*_root);
    return Tweens::Scale(*_root, scale, seconds).SetEase(ease);
}

} // namespace Game
