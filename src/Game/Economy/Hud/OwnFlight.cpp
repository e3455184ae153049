/*
 * Runs flights whose receivers exist just for them: FlyAllAsync lists the receivers, starts the
 * flights and waits until each awaited id is reported, while OneIconFlight fills in such a pair.
 */
#include "Game/Economy/Hud/OwnFlight.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/Guard.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"

#include <set>

namespace Game {

Task<> FlyAllAsync(UIItemsFlightService& service, std::vector<OwnFlight> flights, CancellationToken)
{
    std::set<std::string> pending;
    // Removes the receivers when the coroutine ends, also when it is cancelled while waiting. The
    // subscription below hangs on it too.
    const Guard receivers = MakeGuard(service, [&] {
        for (const OwnFlight& own : flights)
            service.RemoveItemReceiver(own.receiver);
    });
    service.OnFlightCompleted().Subscribe(*receivers, [&](const std::string& id) { pending.erase(id); });

    for (const OwnFlight& own : flights) {
        // Noted before the flight is created, so that an end reported at once is not missed. Two
        // flights with one id would count as one here.
        pending.insert(own.flight.FlightSequenceId);
        service.AddItemReceiver(own.receiver);
        service.CreateItemFlight(own.flight);
    }
    co_await Until([&] { return pending.empty(); });
}

// The id "gift" names the receiver and its target, and "gift_result" the flight. The fixed count
// of 1 overrides the settings' Count.
OwnFlight OneIconFlight(const std::string& id, const std::string& itemId, SceneObject& from, SceneObject& to,
                        const FlyAwayFlightSettings& settings)
{
    return {.receiver = {.ReceiverId = id, .TargetItemId = id, .ItemFlightRoot = to, .ItemFlightSettings = settings},
            .flight = {.ItemId = itemId,
                       .StartPointTransform = from,
                       .FlightSequenceId = id + "_result",
                       .OverrideReceiverId = id,
                       .FixedItemsCount = 1}};
}

} // namespace Game
