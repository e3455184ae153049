#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Game {

class GameEventsDispatcherService;
class PlayerService;
class PlayerTriggerable;

/// Calls once a visit: when the player has come to rest at a place, and nothing else has his attention. A popup that is
/// asked for earlier would open from its queue when he has long gone.
class VisitTrigger final : public BaseDisposable {
public:
    VisitTrigger(PlayerTriggerable& place, std::function<void()> onStopped);

private:
    void Update();

    Inject<PlayerService> _player;
    Inject<GameEventsDispatcherService> _dispatcher;
    std::function<void()> _onStopped;
    /// He is inside, and has had no answer during this visit.
    bool _awaitsStop = false;
};

} // namespace Game
