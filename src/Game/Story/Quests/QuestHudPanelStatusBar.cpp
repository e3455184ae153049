#include "Game/Story/Quests/QuestHudPanelStatusBar.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Story/Quests/QuestHudStatusBarLayouts.h"

#include <fmt/format.h>

namespace Game {

void QuestHudPanelStatusBarAnimationController::Initialize()
{
    _defaultPositionY = _animationRoot->AnchoredPosition().y;
}

Task<> QuestHudPanelStatusBarAnimationController::ShowAsync(bool immediate)
{
    return SlideAsync(AnimationState::Shown, _defaultPositionY, immediate ? 0 : _showAnimationDuration,
                      _showAnimationCurve);
}

Task<> QuestHudPanelStatusBarAnimationController::HideAsync(bool immediate)
{
    return SlideAsync(AnimationState::Hidden, _animationRoot->SizeDelta().y - _defaultPositionY,
                      immediate ? 0 : _hideAnimationDuration, _hideAnimationCurve);
}

Task<> QuestHudPanelStatusBarAnimationController::SlideAsync(AnimationState state, float y, float duration,
                                                             const Curve& curve)
{
    if (std::exchange(_animationState, state) == state)
        co_return;

    _animationSequence.Complete(Callbacks::Skip);
    if (duration <= 0) {
        _animationRoot->SetAnchoredPosition({_animationRoot->AnchoredPosition().x, y});
        co_return;
    }
    _animationSequence = Tweens::AnchoredPosition(*_animationRoot, Tweens::Y, y, duration).SetEase(curve);
    co_await _animationSequence;
}

void QuestHudPanelStatusBar::BuildView()
{
    for (const StateLayoutConfig& config : _layouts) {
        config.Layout->Object().SetActive(false);
        config.Layout->OnItemClick().Subscribe(*this, [this](const std::string& id) { _onQuestItemClicked.Emit(id); });
    }
    _animationController->Initialize();
    _animationController->HideAsync(true).Forget();
}

void QuestHudPanelStatusBar::UpdateCurrentQuest(const QuestCustomDataProperty* questProperty)
{
    _questPropertySubscription = Make<BaseDisposable>();
    if (questProperty)
        questProperty->Subscribe(*_questPropertySubscription, [this](const auto& data) { UpdateQuestData(data); });
    else
        UpdateQuestData(nullptr);
}

Task<> QuestHudPanelStatusBar::ChangeParentPanelShownAsync(bool wasShown)
{
    if (std::exchange(_parentPanelShown, wasShown) == wasShown)
        co_return;
    if (wasShown)
        co_await TryShowAsync();
    else
        co_await TryHideAsync();
}

QuestHudStatusBarLayout& QuestHudPanelStatusBar::GetLayout(QuestHudPanelState state) const
{
    const auto config = std::ranges::find(_layouts, state, &StateLayoutConfig::State);
    if (config == _layouts.end())
        throw std::out_of_range(fmt::format("The quest panel has no layout for state {}.", static_cast<int>(state)));
    return *config->Layout;
}

void QuestHudPanelStatusBar::UpdateQuestData(std::shared_ptr<const QuestCustomDataBase> data)
{
    Ref<QuestHudStatusBarLayout> layout;
    for (const StateLayoutConfig& config : _layouts) {
        if (data && config.State == data->TargetPanelState())
            layout = config.Layout;
    }
    if (layout.Get() == _active.layout.Get())
        return;

    _active = {std::move(data), layout};
    if (!_isSwitching)
        SwitchLayoutsAsync().Forget();
}

Task<> QuestHudPanelStatusBar::SwitchLayoutsAsync()
{
    _isSwitching = true;
    const ScopeExit done([this] { _isSwitching = false; });

    // Further data may come during any slide.
    while (_initialized.data != _active.data) {
        co_await TryHideAsync();
        if (_initialized.layout) {
            _initialized.layout->Object().SetActive(false);
            _initialized.layout->Deinitialize();
        }
        _initialized = _active;
        if (_initialized.layout)
            _initialized.layout->Initialize(*_initialized.data);
        co_await TryShowAsync();
    }
}

Task<> QuestHudPanelStatusBar::TryShowAsync()
{
    if (!CanShowBar() || _initialized.data != _active.data)
        co_return;
    _initialized.layout->Object().SetActive(true);
    co_await _animationController->ShowAsync(false);
}

Task<> QuestHudPanelStatusBar::TryHideAsync()
{
    co_await _animationController->HideAsync(false);
    if (_initialized.layout && !_animationController->IsShown())
        _initialized.layout->Object().SetActive(false);
}

} // namespace Game
