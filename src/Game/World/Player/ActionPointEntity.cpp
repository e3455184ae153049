/*
 * Measures how long characters work at a point and calls back when that is enough. The view
 * reports who stays in its trigger, and the share done goes through `_progress` to the view and
 * the optional indicator. The subscriptions to the view belong to `_activity`, so they last from
 * `Activate` to `Deactivate`, and the point counts as active just while that is set.
 */
#include "Game/World/Player/ActionPointEntity.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Player/ActionPointIndicatorView.h"
#include "Game/World/Player/ActionPointView.h"

namespace Game {

ActionPointEntity::ActionPointEntity(
    ActionPointConfig config, std::function<void()> onActionComplete,
    std::shared_ptr<const ActionPointInteractionAnimationData> interactionAnimationData,
    std::function<void()> onFailInteracting)
    : _config(std::move(config)), _onActionComplete(std::move(onActionComplete))
{
    if (_config.IsNeedToIndicator) {
        const auto& indicator = _config.ActionPointIndicatorConfig;
        if (!indicator)
            throw std::runtime_error("The action point '" + _config.ID +
                                     "' says IsNeedToIndicator, but has no ActionPointIndicatorConfig.");
        _indicatorView = Instantiate<ActionPointIndicatorView>(*this, indicator->TemplateLink);
        _indicatorView->BuildView(_progress, indicator->Position);
    }

    _view = Instantiate<ActionPointView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    // The view keeps the address of the config, so it is given the member, not something
    // short-lived.
    _view->BuildView(_config, _progress, std::move(interactionAnimationData), std::move(onFailInteracting));
    _view->SetNeedToInteractWithPlayer(true);
    _view->SetActive(false);
}

void ActionPointEntity::Activate()
{
    if (IsActive())
        return;

    _activity = Make<BaseDisposable>();
    _view->SetActive(true);
    if (_indicatorView)
        _indicatorView->Show();
    ResetProgress();
    _view->OnCharacterTriggerStay().Subscribe(*_activity, [this](const auto& data) { HandleTriggerStay(data); });
    _view->IsInteracting().Changes().Subscribe(*_activity, [this](bool is) { HandleInteractionStateChanged(is); });
}

void ActionPointEntity::Deactivate()
{
    if (!IsActive())
        return;

    // Ended first, so that the view's dismissal below no longer reaches
    // `HandleInteractionStateChanged`.
    _activity.Reset();
    ResetProgress();
    _view->SetActive(false);
    if (_indicatorView)
        _indicatorView->Hide();
}

const ReactiveProperty<bool>& ActionPointEntity::IsInteracting() const
{
    return _view->IsInteracting();
}

bool ActionPointEntity::IsPlayerInteracting() const
{
    return _view && _view->IsPlayerInteracting();
}

void ActionPointEntity::SetNeedToInteractWithPlayer(bool isNeeded)
{
    _view->SetNeedToInteractWithPlayer(isNeeded);
}

void ActionPointEntity::SetInteractingBlocked(bool isBlocked)
{
    _isInteractingBlocked = isBlocked;
    _view->SetInteractingBlocked(isBlocked);
    if (_indicatorView)
        _indicatorView->SetInteractingStatus(isBlocked);
}

void ActionPointEntity::SetUnlockText(std::string textKey)
{
    if (_indicatorView)
        _indicatorView->SetUnlockText(std::move(textKey));
}

void ActionPointEntity::HandleTriggerStay(const ActionPointTriggerStayData& data)
{
    if (_isInteractingBlocked)
        return;

    // The time is compared before this call's delta is added. With a duration of 1 and deltas of
    // 0.25, the calls set 0, 0.25, 0.5 and 0.75, and the fifth sets 1 and completes. A duration of
    // 0 completes at once and is never divided by.
    const bool isComplete = _completeRelativeValue >= data.Duration;
    _progress.Set(isComplete ? 1 : _completeRelativeValue / data.Duration);
    if (isComplete)
        OnActionComplete(data.IsPlayer);
    // Also runs after a completion, so a point that stays open begins its next round with this
    // call's time.
    _completeRelativeValue += Clock::Delta();
}

void ActionPointEntity::HandleInteractionStateChanged(bool isInteracting)
{
    if (!isInteracting && !_config.KeepProgressOnExit)
        ResetProgress();
}

void ActionPointEntity::OnActionComplete(bool isPlayer)
{
    ResetProgress();
    _view->Complete();
    _onActionComplete();
    if (isPlayer)
        _vibration->PlayVibration(HapticKind::LightImpact);
    // Comes after the callback: an `Activate` from inside it finds the point still active and does
    // nothing, and the point closes all the same.
    if (!_config.KeepOnComplete)
        Deactivate();
}

void ActionPointEntity::ResetProgress()
{
    _progress.Set(0);
    _completeRelativeValue = 0;
}

} // namespace Game
