#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"

#include <functional>

namespace Lumeno {

/// Counts down to an interstitial, so that the ad does not take the player by surprise.
class LumenoInterstitialCirclePopup final : public Engine::Component {
public:
    /// The one of the scene. It is made at the first call, and lasts as long as the SDK.
    static LumenoInterstitialCirclePopup& GetInstance();

    /// `countdown` is in seconds; without any, the remote configuration's delay counts. While one runs, another is
    /// only reported, and its callback dropped.
    void ShowPopup(std::string_view place, std::function<void()> onInterstitialClosed, int countdown);

    /// Shows the interstitial. With `force` there is none, and it counts as closed.
    void HidePopUp(std::string_view eventName, bool force, std::string_view rewardPlace = "");

    bool IsShowing() const { return _isShowing; }

private:
    void OnCreated() override;
    void Update() override;
    void ShowRemainingTime();

    Engine::Ref<Engine::Text> _timerText;
    Engine::Ref<Engine::Image> _progressBar;

    std::string _place;
    std::function<void()> _interstitialCloseCallback;
    float _duration = 0;
    float _remainingTime = 0;
    bool _isShowing = false;
    bool _shouldSkipUpdate = false;

    BOOST_DESCRIBE_CLASS(LumenoInterstitialCirclePopup, (Engine::Component), (), (), (_timerText, _progressBar))
};

} // namespace Lumeno
