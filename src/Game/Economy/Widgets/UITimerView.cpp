#include "Game/Economy/Widgets/UITimerView.h"

#include "Engine/Core/Rounding.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void UITimerView::BuildView(const GameTimer& gameTimer)
{
    ResetState();
    gameTimer.OnUpdated().SubscribeStartingWith(
        Disposables(), [this, &gameTimer] { UpdateTimerUi(static_cast<float>(gameTimer.RemainingTime())); });
}

void UITimerView::BuildView(const ReactiveProperty<float>& timeLeft)
{
    ResetState();
    timeLeft.Subscribe(Disposables(), [this](float seconds) { UpdateTimerUi(seconds); });
}

void UITimerView::UpdateTimerUi(float seconds)
{
    const int total = std::max(0, RoundToInt(seconds));
    const int days = total / 86400;
    const int hours = total / 3600 % 24;
    const int minutes = total / 60 % 60;
    const int roundingUp = _showOneUnitAtATime ? 1 : 0;

    if (days > 0) {
        ShowField(*_counter1, days, "timer_d");
        ShowField(*_counter2, hours, "timer_h");
    } else if (hours > 0) {
        ShowField(*_counter1, hours + roundingUp, "timer_h");
        ShowField(*_counter2, minutes, "timer_m");
    } else {
        ShowField(*_counter1, minutes + roundingUp, "timer_m");
        ShowField(*_counter2, total % 60, "timer_s");
    }

    if (_showOneUnitAtATime) {
        _counter1->Object().SetActive(total >= 60);
        _counter2->Object().SetActive(total < 60);
    }
}

void UITimerView::ShowField(LocalizedText& field, int number, std::string_view unitKey) const
{
    field.SetValue(fmt::format("{:02}{}", number, _hideUnitsText ? "" : Lumeno::getLocalizedString(unitKey)));
}

} // namespace Game
