#include "Game/Economy/Shop/Converters/TimeSkipPopup.h"

#include "Engine/Core/Rounding.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Timers/GameTimer.h"

namespace Game {

void TimeSkipPopup::BuildView(std::shared_ptr<GameTimer> timer, const std::string& hardPlacement,
                              const std::string& rvPlacement)
{
    // The popup may have waited in the queue.
    if (timer->IsCompleted())
        return InstantClose();

    _timer = std::move(timer);
    BuildFrame();
    _animation->BuildView([this](float time) { SetProgressBarValue(time); });
    _rewardedButton->BuildView([this] { ReduceTimer(0).Forget(); },
                               {rvPlacement, rvPlacement, _timer->RemainingTime()});
    _gemsButton->BuildView(
        GetGemsPrice(), [this] { ReduceTimer(_gemsPrice.WholeUnits()).Forget(); }, hardPlacement);
    SetButtonsInteractable(true);
    _timerView->BuildView(*_timer);
    _timer->OnUpdated().SubscribeStartingWith(*this, [this] { OnTimerUpdate(); });
    OnShow();
}

Price TimeSkipPopup::GetGemsPrice() const
{
    const float videos =
        static_cast<float>(_timer->RemainingTime()) / static_cast<float>(_ads->UpgradeTimerAdSkipInSeconds);
    return {InventoryItems::Gem, std::ceil(videos * static_cast<float>(_ads->SkipRewardAdsPriceInGems))};
}

void TimeSkipPopup::OnTimerUpdate()
{
    if (!_canUpdateView)
        return;
    SetProgressBarValue(static_cast<float>(_timer->RemainingTime()));
    UpdateButtonsView();
    if (_timer->IsCompleted())
        Close(false);
}

void TimeSkipPopup::UpdateButtonsView()
{
    if (_areButtonsInactive)
        return;
    _gemsPrice = GetGemsPrice();
    _gemsButton->UpdatePrice(_gemsPrice);

    if (_timer->RemainingTime() > _ads->UpgradeTimerAdSkipInSeconds)
        _rewardedText->SetValue("popup_timerskip_min", {RoundToInt(_ads->UpgradeTimerAdSkipInSeconds / 60.0)});
    else
        _rewardedText->SetValue("popup_timerskip_now");

    if (_timer->RemainingTime() <= MinTimeToSkip) {
        SetButtonsInteractable(false);
        _areButtonsInactive = true;
    }
}

void TimeSkipPopup::SetProgressBarValue(float time)
{
    _progressBar->SetProgress(time / static_cast<float>(std::max(1, _timer->Duration())));
}

void TimeSkipPopup::SetButtonsInteractable(bool interactable)
{
    for (const Ref<SceneObject>& fade : _fades)
        fade->SetActive(!interactable);
}

Task<> TimeSkipPopup::ReduceTimer(int hardSpent)
{
    const bool isRewardAd = hardSpent <= 0;
    const int before = _timer->RemainingTime();
    const int seconds = isRewardAd ? std::min(before, _ads->UpgradeTimerAdSkipInSeconds) : before;
    const Vector3 source = (isRewardAd ? _rewardedButton->Object() : _gemsButton->Object()).Position();

    _canUpdateView = false;
    _canvasGroup->SetInteractable(false);
    _timer->SkipTimer(seconds, isRewardAd, hardSpent);
    co_await _animation->LaunchTimeFlightAsync(before, seconds, source);

    _canvasGroup->SetInteractable(true);
    _canUpdateView = true;
    OnTimerUpdate();
}

} // namespace Game
