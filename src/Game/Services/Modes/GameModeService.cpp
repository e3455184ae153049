/*
 * Replaces the running mode by another. Each request ends in Switch, which admits one at a time
 * and goes through TryReplace to Replace: the old scope is exited and dropped, a child scope of
 * the game's is built, and its entry is entered. The target is saved while its scope is being
 * built, before it is entered, so an expedition that fails must be followed by the prison, which
 * overwrites it. `_loadingWasCompleted` parts the first successful entry of the run from all later
 * ones.
 */
#include "Game/Services/Modes/GameModeService.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Cancelled.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Runtime/FatalError.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Services/Modes/IModeAssembler.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

const LevelGroupContent& Expeditions(Container& scope)
{
    return scope.Resolve<LevelsContent>().GetGroup(LevelGroups::Dump);
}

// With three levels the indices 0 to 2 are taken, while -1 and 3 throw. In an empty group every
// index does.
const LevelConfig& LevelAt(const LevelGroupContent& group, int index)
{
    if (index < 0 || index >= std::ssize(group.Levels))
        throw std::out_of_range(fmt::format("The group '{}' has {} levels, and none with the index {}", group.Id,
                                            group.Levels.size(), index));
    return *group.Levels[index];
}

// An id that the group doesn't have, perhaps from an older save, throws inside Replace. TryReplace
// turns that into a failed entry, and Switch goes to the prison.
const LevelConfig& LevelWithId(const LevelGroupContent& group, const std::string& id)
{
    for (const auto& level : group.Levels)
        if (level->Id == id)
            return *level;
    throw std::runtime_error(fmt::format("The group '{}' has no level '{}'", group.Id, id));
}

} // namespace

GameModeService::GameModeService(Container& gameScope, LoadingScreenService& loadingScreen, IModeAssembler& assembler,
                                 CustomPrefs& prefs)
    : _gameScope(gameScope), _loadingScreen(loadingScreen), _assembler(assembler), _save(prefs, PrefsKeys::GAME_MODE)
{
    // Where nothing is stored yet, the default record is marked for writing although nobody has
    // changed it.
    if (!prefs.HasKey(PrefsKeys::GAME_MODE))
        _save.MarkEdited();
}

Task<> GameModeService::LoadGameModeFromSave(Progress progress)
{
    _save.Reload(); // a migration or a restore may have replaced it
    const GameModeSave saved = _save.Read();
    // Any mode but an expedition becomes a default record, so no stray level id travels along. It
    // counts as an application start, so the assembler is not told that an expedition has started.
    return Switch(saved.GameMode == GameMode::Expeditions ? saved : GameModeSave(), true, std::move(progress));
}

void GameModeService::SwitchToLevel(bool fromApplicationStart, Progress progress)
{
    Switch({}, fromApplicationStart, std::move(progress)).Forget();
}

void GameModeService::SwitchToExpedition(std::string levelId, bool fromApplicationStart, Progress progress)
{
    Switch({GameMode::Expeditions, std::move(levelId)}, fromApplicationStart, std::move(progress)).Forget();
}

void GameModeService::CreateExpeditionDebug(int number)
{
    // A number outside the list throws here, to the caller and before any switch has begun. A
    // wrong id given to SwitchToExpedition fails only within the switch, and leads to the prison.
    SwitchToExpedition(LevelAt(Expeditions(_gameScope), number).Id);
}

// The parameters are taken by value, because the coroutine outlives the call that started it.
Task<> GameModeService::Switch(GameModeSave target, bool fromApplicationStart, Progress progress)
{
    // This must come before the ScopeExit below. Otherwise a refused call would clear the flag of
    // the switch that is still running.
    if (std::exchange(_switching, true)) {
        Log::Warning("The switch to {} is refused: another switch is under way", EnumName(target.GameMode));
        co_return;
    }
    // Also runs when Cancelled passes through, so later switches are not refused for good.
    const ScopeExit switched([this] { _switching = false; });
    _loadingState = LoadingState::Loading;
    if (!progress)
        progress = _loadingScreen.CreateScreenOnConsecutiveLoading();

    bool entered = co_await TryReplace(target, fromApplicationStart, progress);
    if (!entered && target.GameMode == GameMode::Expeditions) {
        // It is saved by now, and would lock the player out at every start.
        if (!_loadingScreen.IsLoadingScreenActive())
            progress = _loadingScreen.CreateScreenOnConsecutiveLoading();
        const GameModeSave prison;
        entered = co_await TryReplace(prison, fromApplicationStart, progress);
    }
    // When no mode could be entered, the loading state stays at Loading, from which the caller can
    // tell the failure.
    if (entered)
        HideLoader();
    else if (_loadingWasCompleted) // the start-up has another attempt of its own
        FatalError::Raise("The game can't go on.");
}

Task<bool> GameModeService::TryReplace(GameModeSave target, bool fromApplicationStart, Progress progress)
{
    try {
        co_await Replace(target, fromApplicationStart, progress);
        co_return true;
    } catch (const Cancelled&) {
        // Returned as false, a cancelled expedition would make Switch go on and build the prison.
        throw;
    } catch (...) {
        Log::Failure(target.GameMode == GameMode::Level ? "Entering the prison" : "Entering the expedition");
        co_return false;
    }
}

Task<> GameModeService::Replace(GameModeSave target, bool fromApplicationStart, Progress progress)
{
    // The scope may also be one whose EnterAsync has just failed: the attempt at the prison first
    // leaves that. If ExitAsync throws, the old scope stays, and the next attempt leaves it again.
    if (_modeScope) {
        co_await _assembler.EntryOf(*_modeScope).ExitAsync();
        // Between the exit and the reset, so that what the exit has changed passes the save point
        // while the scope's objects still exist.
        FrameLoop::PassSavePoint();
        _modeScope.Reset();
    }
    // Set after the old scope is gone and before the new one is built, since BuildScope hands it
    // to Configure.
    _gameMode = target.GameMode;
    if (_gameMode == GameMode::Level)
        BuildLevelScope();
    else
        BuildExpeditionScope(target.LevelId, fromApplicationStart);
    // The scope's token, so that all the loading ends with the mode.
    co_await _assembler.EntryOf(*_modeScope).EnterAsync(fromApplicationStart, progress, _modeScope->Token());
}

void GameModeService::BuildLevelScope()
{
    _save.Edit() = GameModeSave();
    ContainerBuilder builder(&_gameScope);
    BuildScope(builder);
}

void GameModeService::BuildExpeditionScope(const std::string& levelId, bool fromApplicationStart)
{
    const LevelGroupContent& group = Expeditions(_gameScope);
    const LevelConfig& level =
        levelId.empty() ? LevelAt(group, _assembler.NextExpeditionIndex(static_cast<int>(group.Levels.size())))
                        : LevelWithId(group, levelId);
    // Stores the id that was found, not the empty one that may have been asked for. The next start
    // then returns to this expedition instead of asking whose turn it is.
    _save.Edit() = GameModeSave{GameMode::Expeditions, level.Id};

    ContainerBuilder builder(&_gameScope);
    builder.Instance(group);
    builder.Instance(level);
    BuildScope(builder);

    if (!fromApplicationStart)
        _assembler.NotifyExpeditionStarted(*_modeScope);
}

// The scope belongs to this function until the last line. If Configure, Build or EntryOf throws,
// `_modeScope` stays empty, and the next Replace has nothing to leave.
void GameModeService::BuildScope(ContainerBuilder& builder)
{
    _assembler.Configure(builder, _gameMode);
    Owned<Container> scope = builder.Build();
    _assembler.EntryOf(*scope); // a scope whose entry can't be made could never be left
    _modeScope = std::move(scope);
}

// The first success of the run is reported as the application's loading, each later one as a
// switch. The state turns to Gameplay last, so during these calls it still reads Loading.
void GameModeService::HideLoader()
{
    if (!std::exchange(_loadingWasCompleted, true))
        Lumeno::trackApplicationLoaded();
    else
        _assembler.NotifySwitched(_gameMode);
    _loadingState = LoadingState::Gameplay;
}

} // namespace Game
