#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/GameMode.h"
#include "Game/Data/Saved/GameModeSave.h"
#include "Game/Services/Saves/SaveRecord.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

namespace Engine {
class Container;
class ContainerBuilder;
} // namespace Engine

namespace Game {

class IModeAssembler;
class LoadingScreenService;
class ProgressGroupReporter;

enum class LoadingState {
    /// A mode is being left or entered.
    Loading,
    Gameplay,
};

/// Runs one mode at a time, the prison or an expedition, each in a scope of its own, and remembers which for the next
/// start. A switch goes on under the loading screen after its call has returned; one that is asked for meanwhile is
/// refused. An expedition that cannot be entered leads back to the prison.
class GameModeService final : public BaseDisposable, public ICurrentGameMode {
public:
    using Progress = std::shared_ptr<ProgressGroupReporter>;

    GameModeService(Container& gameScope, LoadingScreenService& loadingScreen, IModeAssembler& assembler,
                    CustomPrefs& prefs);

    /// Still the old one while that is left.
    Game::GameMode GameMode() const { return _gameMode; }
    Game::GameMode CurrentGameMode() const override { return _gameMode; }
    Game::LoadingState LoadingState() const { return _loadingState; }
    /// The mode that is being entered is the first of this run.
    bool IsApplicationStart() const { return !_loadingWasCompleted; }

    /// Done when the mode is entered, or that has failed: `LoadingState` tells which.
    Task<> LoadGameModeFromSave(Progress progress);

    /// Without `progress`, these two put up a loading screen of their own.
    void SwitchToLevel(bool fromApplicationStart = false, Progress progress = nullptr);
    /// An empty id stands for the expedition whose turn it is.
    void SwitchToExpedition(std::string levelId = "", bool fromApplicationStart = false, Progress progress = nullptr);

    /// To the expedition at this place of their list.
    void CreateExpeditionDebug(int number);

private:
    Task<> Switch(GameModeSave target, bool fromApplicationStart, Progress progress);
    Task<> Replace(GameModeSave target, bool fromApplicationStart, Progress progress);
    Task<bool> TryReplace(GameModeSave target, bool fromApplicationStart, Progress progress);
    void BuildLevelScope();
    void BuildExpeditionScope(const std::string& levelId, bool fromApplicationStart);
    void BuildScope(ContainerBuilder& builder);
    void HideLoader();

    Container& _gameScope;
    LoadingScreenService& _loadingScreen;
    IModeAssembler& _assembler;
    SaveRecord<GameModeSave> _save;
    Owned<Container> _modeScope{*this};
    Game::GameMode _gameMode = Game::GameMode::Level;
    Game::LoadingState _loadingState = Game::LoadingState::Loading;
    bool _switching = false;
    bool _loadingWasCompleted = false;
};

} // namespace Game
