/*
 * Builds the game scope beneath the root scope and enters the saved mode, turning failures into a
 * plain false so that the caller can try again.
 */
#include "Game/Assembly/GameEntry.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"
#include "Game/Assembly/Scopes.h"
#include "Game/Assembly/StartGame.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/Services/Modes/GameModeService.h"

namespace Game {

class TimerService;

Task<bool> GameEntry::Load(std::shared_ptr<ProgressGroupReporter> progress, std::shared_ptr<const DirIziri> configs)
{
    try {
        // Inside the try, so a service that fails to construct is handled like a mode that fails
        // to load.
        BuildScope(*configs);
        auto& modes = _gameScope->Resolve<GameModeService>();
        co_await modes.LoadGameModeFromSave(progress);
        if (modes.LoadingState() == LoadingState::Gameplay)
            co_return true;
    } catch (const Cancelled&) {
        // A cancelled load is no failure: it is not logged, and the caller sees the exception
        // instead of false.
        throw;
    } catch (...) {
        Log::Failure("Starting the game's services");
    }
    // Also reached without an exception, when the mode has not arrived at Gameplay.
    _gameScope.Reset();
    co_return false;
}

void GameEntry::BuildScope(const DirIziri& configs)
{
    ContainerBuilder builder(&_rootScope);
    GameScope::Configure(builder, configs);
    // Runs after the game's own registrations and before Build, the last moment at which the
    // builder can still take more.
    _rootScope.Resolve<ExtraRegistrations>().game(builder);
    _gameScope = builder.Build();

    // Timers run from the start, not from when somebody first needs one.
    _gameScope->Resolve<TimerService>();
    _gameScope->Resolve<PurchaseService>().Initialize();
}

} // namespace Game
