#pragma once

#include "Engine/Core/Task.h"
#include "Game/Economy/Hud/FlightData.h"

namespace Game {

class UIItemsFlightService;

/// Icons that fly to a view which receives nothing else.
struct OwnFlight {
    FlightItemReceiverData receiver;
    /// With an id that no other flight has.
    UIItemFlightData flight;
};

/// Ends when all have landed. The receivers are listed until then, or until it is cancelled.
Task<> FlyAllAsync(UIItemsFlightService& service, std::vector<OwnFlight> flights, CancellationToken token);

/// One icon of an item, which no counter hears of.
OwnFlight OneIconFlight(const std::string& id, const std::string& itemId, SceneObject& from, SceneObject& to,
                        const FlyAwayFlightSettings& settings);

} // namespace Game
