#include "Game/Economy/Shop/Converters/TimeSkipPopupAnimation.h"

#include "Engine/Animation/Tweens.h"
#include "Game/Economy/Hud/OwnFlight.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/ResourceMap/Shared_UI/FlightItemTime.h"

namespace Game {

void TimeSkipPopupAnimation::BuildView(std::function<void(float)> setProgressBarTime)
{
    _receiver = {.ReceiverId = std::to_string(Object().InstanceId()),
                 .TargetItemId = "time",
                 .ItemFlightRoot = _timerIcon,
                 .ItemFlightSettings = _flyAwayFlightSettings,
                 .OnCreateValueChangeTween = [this, setProgressBarTime](int from, int to, float duration) -> Tween {
                     return Tweens::Between(*this, static_cast<float>(from), static_cast<float>(to), duration,
                                            setProgressBarTime);
                 }};
}

Task<> TimeSkipPopupAnimation::LaunchTimeFlightAsync(int secondsBefore, int secondsSkipped, Vector3 source)
{
    const UIItemFlightData flight{.ItemId = _receiver.TargetItemId,
                                  .AdditionalValue = -secondsSkipped,
                                  .ValueBefore = secondsBefore,
                                  .StartPointPosition = source,
                                  .FlightSequenceId = _receiver.ReceiverId + _receiver.TargetItemId,
                                  .TemplateLink = ResourceMap::Shared_UI::FlightItemTime};
    return FlyAllAsync(*_flights, {{_receiver, flight}}, Token());
}

} // namespace Game
