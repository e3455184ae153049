/*
 * Compares the reachability in each frame with that of the frame before, and emits the new state
 * only when they differ.
 */
#include "Game/Services/Cloud/NetworkMonitor.h"

#include "Engine/Core/Timers.h"
#include "Engine/Net/Reachability.h"

namespace Game {

void NetworkMonitor::Initialize()
{
    EveryFrame(*this, [this] {
        const bool online = IsOnline();
        if (std::exchange(_wasOnline, online) != online)
            _onlineChanged.Emit(online);
    });
}

bool NetworkMonitor::IsOnline() const
{
    return IsNetworkReachable();
}

} // namespace Game
