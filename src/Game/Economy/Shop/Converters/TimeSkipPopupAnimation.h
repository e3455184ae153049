#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Economy/Hud/FlightData.h"

namespace Game {

class UIItemsFlightService;

/// Lets little clocks fly to the timer's icon, while its bar runs down.
class TimeSkipPopupAnimation final : public Component {
public:
    /// The callback is given the seconds that the bar should show.
    void BuildView(std::function<void(float)> setProgressBarTime);

    /// Done when the last has landed. `source` is a place on the canvas.
    Task<> LaunchTimeFlightAsync(int secondsBefore, int secondsSkipped, Vector3 source);

private:
    FlyAwayFlightSettings _flyAwayFlightSettings;
    Ref<SceneObject> _timerIcon;
    Inject<UIItemsFlightService> _flights;
    FlightItemReceiverData _receiver;

    BOOST_DESCRIBE_CLASS(TimeSkipPopupAnimation, (Component), (), (), (_flyAwayFlightSettings, _timerIcon))
};

} // namespace Game
