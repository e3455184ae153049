#include "Game/World/Dispatch/VisitTrigger.h"

#include "Engine/Core/Timers.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

VisitTrigger::VisitTrigger(PlayerTriggerable& place, std::function<void()> onStopped) : _onStopped(std::move(onStopped))
{
    place.BuildView();
    place.IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) { _awaitsStop = isInside; });
    EveryFrame(*this, [this] { Update(); });
}

void VisitTrigger::Update()
{
    if (!_awaitsStop || !_player->PlayerView()->Mover().IsStationary() || !_dispatcher->IsItPossibleToDispatch())
        return;
    _awaitsStop = false;
    _onStopped();
}

} // namespace Game
