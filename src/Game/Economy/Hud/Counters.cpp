#include "Game/Economy/Hud/Counters.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Timers.h"
#include "Game/Data/Values/InventoryItem.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Widgets/IShopOpener.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void CounterBaseHud::BuildView(const InventoryItem& item, bool)
{
    _icon->SetSprite(item.IconLink.Path());
    _maxValueWithoutFormat = item.MaxValueWithoutFormat;
    _receiverData = {std::to_string(Object().InstanceId()),
                     item.ItemId,
                     _flightRoot,
                     _flyAwayFlightSettings,
                     std::bind_front(&CounterBaseHud::SetInitialValue, this),
                     std::bind_front(&CounterBaseHud::ApplyBounce, this),
                     std::bind_front(&CounterBaseHud::CreateValueChangeTween, this)};

    _inventoryService->OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo& change) {
        if (change.ItemId == ItemId())
            HandleBalanceChanged();
    });
    ShowBalance();
    if (IsRunning())
        _uiItemsFlightService->AddItemReceiver(_receiverData);
}

void CounterBaseHud::OnEnabled()
{
    if (!IsBuilt() || !_uiItemsFlightService)
        return;
    // Its flights ended when it was hidden, perhaps in the middle of counting.
    ShowBalance();
    _uiItemsFlightService->AddItemReceiver(_receiverData);
}

void CounterBaseHud::OnDisabled()
{
    if (IsBuilt() && _uiItemsFlightService)
        _uiItemsFlightService->RemoveItemReceiver(_receiverData);
}

void CounterBaseHud::HandleBalanceChanged()
{
    if (!_changeCountTween.IsPlaying() && _inventoryService->WasItemEverReceived(ItemId()))
        ShowBalance();
}

void CounterBaseHud::ShowBalance()
{
    SetNewValue(_inventoryService->GetBalance(ItemId()));
}

void CounterBaseHud::SetNewValue(int value)
{
    if (std::exchange(_currentValue, value) == value)
        return;
    _currencyCountText->SetValue(value > _maxValueWithoutFormat ? IntExtends::ToFormatNumber(value)
                                                                : std::to_string(value));
}

void CounterBaseHud::SetInitialValue(int value)
{
    if (!_changeCountTween.IsPlaying())
        SetNewValue(value);
}

Tween CounterBaseHud::CreateValueChangeTween(int valueBefore, int newValue, float duration)
{
    if (_changeCountTween.IsPlaying() && _currentTargetValue >= newValue)
        return {};

    SetInitialValue(valueBefore);
    _changeCountTween.Kill();
    _currentTargetValue = newValue;
    const auto show = [this](int64_t value) { SetNewValue(static_cast<int>(value)); };
    _changeCountTween =
        Tweens::Count(*this, *_currentValue, newValue, duration, show).OnComplete(*this, [this] { ShowBalance(); });
    return _changeCountTween;
}

void CounterBaseHud::ApplyBounce()
{
    _counterBounceTween.Kill();
    _counterBounceTween = Sequence(*this)
                              .Append(Tweens::Scale(*_bounceRoot, _counterScale, _scaleTime / 2))
                              .Append(Tweens::Scale(*_bounceRoot, 1.f, _scaleTime / 2));
}

void CurrencyCounterHud::BuildView(const InventoryItem& item, bool isClickable)
{
    CounterBaseHud::BuildView(item, false);
    _plusIcon->SetActive(isClickable);
    _button->SetInteractable(isClickable);
    _button->OnClick().Subscribe(*this, [this] { _shop->TryShowPopup(ItemId(), "counter_click"); });
}

void EnergyCounterHud::BuildView(const InventoryItem& item, bool isClickable)
{
    CounterBaseHud::BuildView(item, isClickable);
    _smallIcon->SetSprite(item.IconLink.Path());
    UpdateTimerValue();
    EveryFrame(*this, [this] { UpdateTimerValue(); });
    _timer->BuildView(_timerEvent);
}

void EnergyCounterHud::UpdateTimerValue()
{
    // Nobody tells of energy that comes back.
    HandleBalanceChanged();

    const int64_t secondsLeft = _inventoryService->GetNextRestore(ItemId()) - _serverTimeService->TimeStamp();
    _timerEvent.Set(static_cast<float>(std::max<int64_t>(secondsLeft, 0)));
}

} // namespace Game
