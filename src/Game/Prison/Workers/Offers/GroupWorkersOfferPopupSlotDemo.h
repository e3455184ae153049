#pragma once

#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"

namespace Game {

class AnalyticsContextService;
struct AdsContent;
struct TrialContent;

enum class DemoSlotMode { FirstTry, Cooldown, Trial, None };

/// The head of a popup that sells several workers: who they are, and the way to try them that is open now.
class GroupWorkersOfferPopupSlotDemo final : public Component {
public:
    /// With a `WorkerSource`. Gems are paid by then, or the video is watched.
    using TrialStarted = std::function<void(std::string_view source)>;

    /// `Cooldown` needs the timer, and turns into `Trial` when that completes.
    void BuildView(std::string_view title, std::string_view description, DemoSlotMode mode,
                   const GameTimer* cooldownTimer, const TrialContent& trial, TrialStarted onTrialStarted);

    DemoSlotMode Mode() const { return _mode; }
    SceneObject& TryButton() const { return _tryButton->Object(); }

private:
    void Show(DemoSlotMode mode);
    void OfferTrial(const TrialContent& trial);

    Ref<LocalizedText> _titleText;
    std::vector<Ref<LocalizedText>> _descriptionTexts;
    Ref<SceneObject> _descriptionSmall;
    Ref<SceneObject> _descriptionFull;

    Ref<SceneObject> _firstTryView;
    Ref<LocalizedText> _firstTryText;
    Ref<Button> _tryButton;

    Ref<SceneObject> _cooldownView;
    Ref<UITimerView> _cooldownTimerView;

    Ref<SceneObject> _trialView;
    Ref<LocalizedText> _trialText;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;

    BOOST_DESCRIBE_CLASS(GroupWorkersOfferPopupSlotDemo, (Component), (), (),
                         (_titleText, _descriptionTexts, _descriptionSmall, _descriptionFull, _firstTryView,
                          _firstTryText, _tryButton, _cooldownView, _cooldownTimerView, _trialView, _trialText,
                          _gemsButton, _rewardedButton))

    Inject<const AdsContent> _ads;
    Inject<AnalyticsContextService> _analyticsContext;
    DemoSlotMode _mode = DemoSlotMode::None;
    TrialStarted _onTrialStarted;
};

} // namespace Game
