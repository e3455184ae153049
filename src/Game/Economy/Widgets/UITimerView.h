#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

class GameTimer;

/// A countdown in its two largest units: "01h" "02m". Its template is `Base/Timer`.
class UITimerView final : public DisposableComponent {
public:
    /// Follows that one in place of the one before, for as long as it lasts.
    void BuildView(const GameTimer& gameTimer);
    void BuildView(const ReactiveProperty<float>& timeLeft);
    void ResetState() { Dispose(); }

    /// Rounded to whole seconds. Less than none counts as none.
    void UpdateTimerUi(float seconds);

private:
    void ShowField(LocalizedText& field, int number, std::string_view unitKey) const;

    Ref<LocalizedText> _counter1;
    Ref<LocalizedText> _counter2;
    bool _hideUnitsText = false;
    /// Only the largest. Hours and minutes are then rounded up.
    bool _showOneUnitAtATime = false;

    BOOST_DESCRIBE_CLASS(UITimerView, (DisposableComponent), (), (),
                         (_counter1, _counter2, _hideUnitsText, _showOneUnitAtATime))
};

} // namespace Game
