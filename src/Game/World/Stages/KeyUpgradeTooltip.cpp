#include "Game/World/Stages/KeyUpgradeTooltip.h"

#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/ResourcePanelView.h"

namespace Game {

void KeyUpgradeTooltip::BuildView(const KeyUpgradeTooltipState& state, const KeyUpgradeTooltipData& data,
                                  FollowLogicData followData, KeyUpgradeTimeSkip timeSkip,
                                  std::function<void(const Price&)> onResourceUnloaded,
                                  std::function<void()> onUpgradeCompleted)
{
    AddFollowLogic(std::move(followData));
    _timeSkip = std::move(timeSkip);

    _resourcesPanel->BuildView(state.CostTracker);
    Watch(state);
    SetupSkipButtons();
    UpdateTooltipData(data);

    _resourcesPanel->OnResourceUnloaded().Subscribe(Disposables(), std::move(onResourceUnloaded));
    _finishButton->OnClick().Subscribe(Disposables(), std::move(onUpgradeCompleted));
    OnShow();
}

void KeyUpgradeTooltip::UpdateTooltipData(const KeyUpgradeTooltipData& data)
{
    for (const Ref<Image>& icon : _upgradeIcons)
        icon->SetSprite(data.IconLink.Path());
    for (const Ref<LocalizedText>& title : _titleTexts)
        title->SetValue(data.HeaderLocKey);
}

void KeyUpgradeTooltip::SetFreeSkip(bool isFree)
{
    _timeSkip.IsFree = isFree;
    _freeSkipButton->Object().SetActive(isFree);
    _skipButton->Object().SetActive(!isFree);
}

void KeyUpgradeTooltip::SetViewState(KeyUpgradeViewState state)
{
    _currentViewState = state;
    for (const KeyUpgradeViewStateRoot& root : _viewStateRoots)
        root.StateRoot->SetActive(root.ViewState == state);
}

void KeyUpgradeTooltip::DisableFinishButton()
{
    _finishButton->SetInteractable(false);
}

SceneObject* KeyUpgradeTooltip::GetTutorialPointerPivot() const
{
    switch (_currentViewState) {
    case KeyUpgradeViewState::UpgradeAvailable: {
        const ResourcePanelView* row = _resourcesPanel->GetNextAvailableResourcePanel();
        return row ? &row->ButtonTransform() : nullptr;
    }
    case KeyUpgradeViewState::UpgradeInProgress: return &(_timeSkip.IsFree ? _freeSkipButton : _skipButton)->Object();
    case KeyUpgradeViewState::UpgradeFinished: return &_finishButton->Object();
    default: return nullptr;
    }
}

void KeyUpgradeTooltip::OnShow()
{
    _canvasGroup->SetInteractable(false);
    BaseTooltip::OnShow();
}

void KeyUpgradeTooltip::OnHide()
{
    // First, for its end makes the buttons work.
    CompleteShowSequence();
    _canvasGroup->SetInteractable(false);
    BaseTooltip::OnHide();
}

void KeyUpgradeTooltip::OnShowAnimationCompleted()
{
    BaseTooltip::OnShowAnimationCompleted();
    _canvasGroup->SetInteractable(true);
}

void KeyUpgradeTooltip::Watch(const KeyUpgradeTooltipState& state)
{
    _isPurchaseAvailable = state.IsPurchaseAvailable;
    _getTimer = state.GetTimer;
    state.IsUpgradingCompleted.Subscribe(Disposables(), [this](bool isCompleted) {
        _isUpgradingCompleted = isCompleted;
        UpdateViewState();
    });
    state.IsUnloadingCompleted.Subscribe(Disposables(), [this](bool isCompleted) {
        _isUnloadingCompleted = isCompleted;
        UpdateViewState();
        UpdateTimer();
    });
}

KeyUpgradeViewState KeyUpgradeTooltip::ChooseViewState() const
{
    if (!_isPurchaseAvailable())
        return KeyUpgradeViewState::UpgradeLocked;
    if (!_isUnloadingCompleted)
        return KeyUpgradeViewState::UpgradeAvailable;
    return _isUpgradingCompleted ? KeyUpgradeViewState::UpgradeFinished : KeyUpgradeViewState::UpgradeInProgress;
}

void KeyUpgradeTooltip::UpdateViewState()
{
    if (const KeyUpgradeViewState state = ChooseViewState(); state != _currentViewState)
        SetViewState(state);
}

void KeyUpgradeTooltip::UpdateTimer()
{
    const std::shared_ptr<GameTimer> timer = _getTimer();
    if (!timer)
        return;

    _timer->BuildView(*timer);
    timer->OnUpdated().SubscribeStartingWith(_timer->Disposables(), [this, &timer = *timer] {
        _timerBar->SetProgress(InverseLerp(0, timer.Duration(), timer.RemainingTime()));
    });
}

void KeyUpgradeTooltip::SetupSkipButtons()
{
    SetFreeSkip(_timeSkip.IsFree);
    _skipButton->OnClick().Subscribe(Disposables(), [this] {
        if (const std::shared_ptr<GameTimer> timer = _getTimer())
            _converter->ShowTimeSkip(timer, _timeSkip.PlacementHard, _timeSkip.PlacementRv);
    });
    _freeSkipButton->OnClick().Subscribe(Disposables(), [this] {
        if (const std::shared_ptr<GameTimer> timer = _getTimer())
            timer->SkipTimer(timer->RemainingTime(), false, 0);
    });
}

} // namespace Game
