#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Economy/Hud/FlightData.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Widgets/UITimerView.h"

// The views of the player's balances. `UICountersFactory` makes them.

namespace Game {

class IShopOpener;
class InventoryService;
class ServerTimeService;
struct InventoryItem;

/// Shows one item's icon and balance. While it is shown, it receives that item's flights: it jumps at each icon that
/// lands, and counts up meanwhile.
class CounterBaseHud : public Component {
public:
    virtual void BuildView(const InventoryItem& item, bool isClickable);

    const std::string& ItemId() const { return _receiverData.TargetItemId; }

protected:
    bool IsBuilt() const { return !ItemId().empty(); }
    /// Shows the balance, unless it is counting, or the player has never had the item.
    void HandleBalanceChanged();

    Inject<InventoryService> _inventoryService;

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void ShowBalance();
    void SetNewValue(int value);
    void SetInitialValue(int value);
    Tween CreateValueChangeTween(int valueBefore, int newValue, float duration);
    void ApplyBounce();

    Ref<LocalizedText> _currencyCountText;
    Ref<SceneObject> _flightRoot;
    Ref<SceneObject> _bounceRoot;
    float _counterScale = 1.15f;
    float _scaleTime = 0.35f;
    Ref<Image> _icon;
    FlyAwayFlightSettings _flyAwayFlightSettings;

    /// Empty before `BuildView`, and when the mode has ended before the counter.
    Ref<UIItemsFlightService> _uiItemsFlightService = *Inject<UIItemsFlightService>();
    FlightItemReceiverData _receiverData;
    int _maxValueWithoutFormat = 0;
    std::optional<int> _currentValue;
    /// Where `_changeCountTween` is going.
    int _currentTargetValue = 0;
    Tween _changeCountTween;
    Tween _counterBounceTween;

    BOOST_DESCRIBE_CLASS(CounterBaseHud, (Component), (), (),
                         (_currencyCountText, _flightRoot, _bounceRoot, _counterScale, _scaleTime, _icon,
                          _flyAwayFlightSettings))
};

/// If clickable, it has a plus and opens the shop.
class CurrencyCounterHud final : public CounterBaseHud {
public:
    void BuildView(const InventoryItem& item, bool isClickable) override;

private:
    Ref<Button> _button;
    Ref<SceneObject> _plusIcon;

    Inject<IShopOpener> _shop;

    BOOST_DESCRIBE_CLASS(CurrencyCounterHud, (CounterBaseHud), (), (), (_button, _plusIcon))
};

/// Also counts down to the next unit that comes back.
class EnergyCounterHud final : public CounterBaseHud {
public:
    void BuildView(const InventoryItem& item, bool isClickable) override;

private:
    void UpdateTimerValue();

    Ref<Image> _smallIcon;
    Ref<UITimerView> _timer;

    Inject<ServerTimeService> _serverTimeService;
    ReactiveProperty<float> _timerEvent{*this};

    BOOST_DESCRIBE_CLASS(EnergyCounterHud, (CounterBaseHud), (), (), (_smallIcon, _timer))
};

class ResourceCounterHud final : public CounterBaseHud {
    BOOST_DESCRIBE_CLASS(ResourceCounterHud, (CounterBaseHud), (), (), ())
};

} // namespace Game
