#include "Game/Economy/Shop/Converters/TimeSkipPopupAnimation.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/Guard.h"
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
    _flights->AddItemReceiver(_receiver);
    const Guard receiving = MakeGuard(*_flights, [this] { _flights->RemoveItemReceiver(_receiver); });

    const std::string id = _receiver.ReceiverId + "time";
    const auto landed =
        NextValue(_flights->OnFlightCompleted(), [id](const std::string& ended) { return ended == id; });
    _flights->CreateItemFlight({.ItemId = _receiver.TargetItemId,
                                .AdditionalValue = -secondsSkipped,
                                .ValueBefore = secondsBefore,
                                .StartPointPosition = source,
                                .FlightSequenceId = id,
                                .TemplateLink = ResourceMap::Shared_UI::FlightItemTime});
    co_await landed;
}

} // namespace Game
