#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Game {

class ConverterPresenter;
class CostTracker;
class GameTimer;
class KeyUpgradeTooltipResourcesPanel;
class LocalizedText;
class ProgressBarView;
class UITimerView;
struct Price;

enum class KeyUpgradeViewState { None, UpgradeAvailable, UpgradeInProgress, UpgradeFinished, UpgradeLocked };
BOOST_DESCRIBE_ENUM(KeyUpgradeViewState, None, UpgradeAvailable, UpgradeInProgress, UpgradeFinished, UpgradeLocked)

struct KeyUpgradeViewStateRoot {
    KeyUpgradeViewState ViewState = KeyUpgradeViewState::None;
    Ref<SceneObject> StateRoot;
};
BOOST_DESCRIBE_STRUCT(KeyUpgradeViewStateRoot, (), (ViewState, StateRoot))

/// What a `KeyUpgradeTooltip` watches. The three references may end before it, but the functions must stay safe to
/// call.
struct KeyUpgradeTooltipState {
    std::function<bool()> IsPurchaseAvailable;
    const ReactiveProperty<bool>& IsUnloadingCompleted;
    const ReactiveProperty<bool>& IsUpgradingCompleted;
    /// May give null.
    std::function<std::shared_ptr<GameTimer>()> GetTimer;
    Game::CostTracker& CostTracker;
};

/// How its time can be skipped.
struct KeyUpgradeTimeSkip {
    bool IsFree = false;
    /// What analytics hear of a skip for gems, and of one for a video.
    std::string PlacementHard;
    std::string PlacementRv;
};

/// The panel over something that takes goods, and then time: first a row for each item, then the timer, then the
/// button that finishes it.
class KeyUpgradeTooltip final : public BaseTooltip {
public:
    void BuildView(const KeyUpgradeTooltipState& state, const KeyUpgradeTooltipData& data, FollowLogicData followData,
                   KeyUpgradeTimeSkip timeSkip, std::function<void(const Price&)> onResourceUnloaded,
                   std::function<void()> onUpgradeCompleted);

    void UpdateTooltipData(const KeyUpgradeTooltipData& data);
    void SetFreeSkip(bool isFree);
    void SetViewState(KeyUpgradeViewState state);
    /// Follows the upgrade. Call it when the stage may have been released.
    void UpdateViewState();
    void DisableFinishButton();

    KeyUpgradeViewState CurrentViewState() const { return _currentViewState; }
    KeyUpgradeTooltipResourcesPanel& ResourcesPanel() const { return *_resourcesPanel; }

    /// The button to tap next, or null.
    SceneObject* GetTutorialPointerPivot() const;

    void OnShow() override;
    void OnHide() override;

private:
    void OnShowAnimationCompleted() override;

    void Watch(const KeyUpgradeTooltipState& state);
    KeyUpgradeViewState ChooseViewState() const;
    void UpdateTimer();
    void SetupSkipButtons();

    std::vector<Ref<LocalizedText>> _titleTexts;
    std::vector<KeyUpgradeViewStateRoot> _viewStateRoots;
    std::vector<Ref<Image>> _upgradeIcons;
    Ref<UITimerView> _timer;
    Ref<ProgressBarView> _timerBar;
    Ref<Button> _skipButton;
    Ref<Button> _freeSkipButton;
    Ref<Button> _finishButton;
    Ref<KeyUpgradeTooltipResourcesPanel> _resourcesPanel;

    Inject<ConverterPresenter> _converter;

    std::function<bool()> _isPurchaseAvailable;
    std::function<std::shared_ptr<GameTimer>()> _getTimer;
    KeyUpgradeTimeSkip _timeSkip;
    bool _isUnloadingCompleted = false;
    bool _isUpgradingCompleted = false;
    KeyUpgradeViewState _currentViewState = KeyUpgradeViewState::None;

    BOOST_DESCRIBE_CLASS(KeyUpgradeTooltip, (BaseTooltip), (), (),
                         (_titleTexts, _viewStateRoots, _upgradeIcons, _timer, _timerBar, _skipButton, _freeSkipButton,
                          _finishButton, _resourcesPanel))
};

} // namespace Game
