#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"
#include "Game/Economy/Shop/Converters/TimeSkipPopupAnimation.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/ProgressBarView.h"

namespace Game {

struct AdsContent;

/// Follows a timer until it ends. A video takes a fixed time off it, gems all that is left.
class TimeSkipPopup final : public PopupWithCounters {
public:
    /// In the last seconds nothing is sold any more.
    static constexpr int MinTimeToSkip = 10;

    void BuildView(std::shared_ptr<GameTimer> timer, const std::string& hardPlacement, const std::string& rvPlacement);

private:
    Price GetGemsPrice() const;
    void OnTimerUpdate();
    void UpdateButtonsView();
    void SetProgressBarValue(float time);
    void SetButtonsInteractable(bool interactable);

    /// 0 gems stand for a video.
    Task<> ReduceTimer(int hardSpent);

    Ref<UITimerView> _timerView;
    Ref<ProgressBarView> _progressBar;
    Ref<TimeSkipPopupAnimation> _animation;
    /// Laid over the buttons.
    std::vector<Ref<SceneObject>> _fades;
    Ref<LocalizedText> _rewardedText;
    Ref<RewardedButtonView> _rewardedButton;
    Ref<CurrencyButtonView> _gemsButton;

    Inject<const AdsContent> _ads;
    std::shared_ptr<GameTimer> _timer;
    Price _gemsPrice;
    bool _canUpdateView = true;
    bool _areButtonsInactive = false;

    BOOST_DESCRIBE_CLASS(TimeSkipPopup, (PopupWithCounters), (), (),
                         (_timerView, _progressBar, _animation, _fades, _rewardedText, _rewardedButton, _gemsButton))
};

} // namespace Game
