#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Economy/Hud/FlightData.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

class UIItemsFlightService;

/// Lets cans of fuel fly between the counter and the buttons of the `ExpeditionsEnterPopup`. They are only for show.
class ExpeditionEnterPopupAnimation final : public DisposableComponent {
public:
    void BuildView(std::function<void(float)> setFuelAmount) { _setFuelAmount = std::move(setFuelAmount); }

    /// Ends when the last has landed.
    Task<> LaunchFuelFlightAsync(int valueBefore, int additionalValue, Ref<SceneObject> rootFrom,
                                 Ref<SceneObject> rootTo, bool withValueChangeAnim);

private:
    FlyAwayFlightSettings _flightSettings;
    BOOST_DESCRIBE_CLASS(ExpeditionEnterPopupAnimation, (DisposableComponent), (), (), (_flightSettings))

    Inject<UIItemsFlightService> _flights;
    std::function<void(float)> _setFuelAmount;
};

/// Rises from the button that could not be paid, and is gone after a while.
class NotEnoughFuelFloatingText final : public UiItemBase {
public:
    void BuildView() { ShowForAWhile().Forget(); }

private:
    Task<> ShowForAWhile();
    void OnHideAnimationCompleted() override;

    /// In seconds.
    float _lifetime = 3;
    BOOST_DESCRIBE_CLASS(NotEnoughFuelFloatingText, (UiItemBase), (), (), (_lifetime))
};

} // namespace Game
