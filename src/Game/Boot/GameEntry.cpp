/*
 * Builds the game's container on top of the root one, then sets up purchases and hands the loading
 * progress on to the saved mode.
 */
#include "Game/Boot/GameEntry.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Boot/Scopes.h"
#include "Game/Boot/StartGame.h"
#include "Game/Modes/GameModeService.h"
#include "Game/Shop/PurchaseService.h"

namespace Game {

class TimerService;

void GameEntry::Load(std::shared_ptr<ProgressGroupReporter> progress, const DirIziri& configs)
{
    ContainerBuilder builder(&_rootScope);
    GameScope::Configure(builder, configs);
    // Finds the extras that `RunningGame::Start` put into the root scope, and lets them register
    // before `Build`.
    _rootScope.Resolve<ExtraRegistrations>().game(builder);
    _gameScope = builder.Build();

    // Timers run from the start, not from when somebody first needs one.
    _gameScope->Resolve<TimerService>();
    _gameScope->Resolve<PurchaseService>().Initialize();
    _gameScope->Resolve<GameModeService>().LoadGameModeFromSave(std::move(progress));
}

} // namespace Game
