/*
 * Runs one countdown at a time and then asks for the interstitial. ShowPopup stores the place, the
 * callback and the duration, Update takes off the time of each frame, and HidePopUp ends the
 * countdown whether it ran out or was cut short. _isShowing guards all three, so a second request
 * is refused and a second ending does nothing.
 */
#include "Lumeno/Promotion/LumenoInterstitialCirclePopup.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/RemoteConfig.h"

namespace Lumeno {

using namespace Engine;

namespace {

constexpr std::string_view HideEvent = "lm_interstitial_popup_hide";

} // namespace

LumenoInterstitialCirclePopup& LumenoInterstitialCirclePopup::GetInstance()
{
    // An existing popup is looked for first, so a new one is made only when the scene has none.
    for (const SceneObject* object : Scene::Current().Objects())
        if (auto* popup = object->GetComponentOrNull<LumenoInterstitialCirclePopup>())
            return *popup;

    auto& popup =
        *Instantiate<LumenoInterstitialCirclePopup>(LMManager::Instance(), "Publisher/InterstitialCirclePopup");
    popup.Object().GetComponent<Canvas>().SetSortingOrder(config().canvasSortingOrder);
    popup.Object().SetName("[LumenoInterstitialCirclePopup]");
    return popup;
}

void LumenoInterstitialCirclePopup::OnCreated()
{
    // No frame runs in a pause, and the first one after it may be as long as the pause.
    FrameLoop::OnPause().Subscribe(*this, [this](bool) { _shouldSkipUpdate = true; });
}

void LumenoInterstitialCirclePopup::ShowPopup(std::string_view place, std::function<void()> onInterstitialClosed,
                                              int countdown)
{
    if (_isShowing)
        return trackEvent("lm_interstitial_popup_skip", place, _place);

    _isShowing = true;
    // A pause while no countdown ran may have left this set, and the new countdown would then lose
    // its first frame.
    _shouldSkipUpdate = false;
    _place = place;
    _interstitialCloseCallback = std::move(onInterstitialClosed);
    const int delay = remoteConfig() ? remoteConfig()->ads_settings.lm_interstitial_popup_delay : 0;
    // A positive countdown wins: 4 stays 4, while 0 or -1 takes the remote delay, or 0 without a
    // remote configuration.
    _remainingTime = _duration = static_cast<float>(countdown > 0 ? countdown : delay);
    trackEvent("lm_interstitial_popup_show", countdown, place, "");
    // Goes straight to the ad, which also keeps ShowRemainingTime from dividing by zero.
    // _isShowing must be true by now, or HidePopUp would return at once.
    if (_duration <= 0)
        return HidePopUp(HideEvent, false);

    ShowRemainingTime();
    Object().SetActive(true);
}

void LumenoInterstitialCirclePopup::HidePopUp(std::string_view eventName, bool force, std::string_view rewardPlace)
{
    if (!std::exchange(_isShowing, false))
        return;
    Object().SetActive(false);
    trackEvent(eventName, _place, rewardPlace.empty() ? "" : "rewarded_placement: " + std::string(rewardPlace));

    // Taken out of the member before anything is called, so a callback that starts a new countdown
    // doesn't have its own callback overwritten.
    std::function<void()> onClosed = std::exchange(_interstitialCloseCallback, nullptr);
    if (!force)
        LMManager::Instance().ShowInterstitial(_place, std::move(onClosed));
    else if (onClosed)
        onClosed();
}

void LumenoInterstitialCirclePopup::Update()
{
    if (!_isShowing || std::exchange(_shouldSkipUpdate, false))
        return;
    // Stops at exactly 0, which the comparison below relies on.
    _remainingTime = std::max(_remainingTime - Clock::UnscaledDelta(), 0.f);
    ShowRemainingTime();
    if (_remainingTime == 0)
        HidePopUp(HideEvent, false);
}

void LumenoInterstitialCirclePopup::ShowRemainingTime()
{
    // With 1.5 of 3 seconds left the ring is half full and the text, rounded up, says 2. It
    // reaches 0 only when the time is up.
    _progressBar->SetFillAmount(_remainingTime / _duration);
    _timerText->SetText(std::to_string(CeilToInt(_remainingTime)));
}

} // namespace Lumeno
