#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "KorvaneServices/Nakama/Session.h"

namespace Game {

class AudioService;
class AuthService;
class DebugPrefs;
class FontsSwitcherService;
class GameEntry;
class LoadingScreenService;
class MigrationService;
class ProgressGroupReporter;
class ProgressReporter;
class RemoteDataService;
class ResourcesService;
class SaveConflictService;
class ShaderWarmupService;
class VersionUpdateService;
struct DirIziri;
struct InitializationReporters;

/// Takes the program from its first frame to its first mode, behind the loading screen:
///
///     configuration -----------+-> audio, update check, sign-in, save conflict, migration -+-> GameEntry::Load
///     system assets, shaders --+-> shared assets ------------------------------------------+
///
/// Without a sign-in it goes on offline, and if it can't enter a mode with remote sections, with the built-in ones. Any
/// other failure ends the program.
class InitializationQueue final : public BaseDisposable, public IInitializable {
public:
    static constexpr int AuthTimeoutSeconds = 10;

    /// It asks for the snapshots only so that their folder is made.
    InitializationQueue(Container& rootScope, GameEntry& gameEntry, RemoteDataService& remoteData,
                        MigrationService& migration, LoadingScreenService& loadingScreen, FontsSwitcherService& fonts,
                        ShaderWarmupService& shaderWarmup, AuthService& auth, SaveConflictService& saveConflict,
                        VersionUpdateService& versionUpdate, ResourcesService& resources, AudioService& audio,
                        DebugPrefs&);
    ~InitializationQueue() override;

    void Initialize() override { InitializeAsync().Forget(); }

    /// Emitted with the name of each step that is done.
    const Subject<std::string>& OnStepDone() const { return _onStepDone; }

    /// The session; null, after a report to the analytics, if signing in fails or takes too long. It is not cancelled.
    static Task<Nakama::SessionPtr> AuthenticateWithTimeoutAsync(Task<Nakama::SessionPtr> signIn,
                                                                 CancellationToken token);

private:
    using Reporter = std::shared_ptr<ProgressReporter>;

    Task<> InitializeAsync();
    /// These two tell whether a mode was entered.
    Task<bool> LoadAndEnterAsync();
    Task<bool> EnterWithBuiltInSectionsAsync(std::shared_ptr<ProgressGroupReporter> progress);
    Task<> RunConfigsAsync();
    Task<> RunResourcesFirstLegAsync();
    Task<> RunResourcesSecondLegAsync();
    Task<> RunUserSystemAfterConfigsAsync(Task<> loading);
    void InitializeBackendClient();

    void Measure(const Reporter& reporter, const std::function<void()>& step);
    template <class Step>
    Task<> MeasureAsync(Reporter reporter, Step step);
    void LogElapsed(const Reporter& reporter);

    Container& _rootScope;
    GameEntry& _gameEntry;
    RemoteDataService& _remoteData;
    MigrationService& _migration;
    LoadingScreenService& _loadingScreen;
    FontsSwitcherService& _fonts;
    ShaderWarmupService& _shaderWarmup;
    AuthService& _auth;
    SaveConflictService& _saveConflict;
    VersionUpdateService& _versionUpdate;
    ResourcesService& _resources;
    AudioService& _audio;
    /// Kept for the run: root services refer to its sections.
    std::shared_ptr<const DirIziri> _configs;
    /// Only after a start with remote sections has failed.
    std::shared_ptr<const DirIziri> _builtInConfigs;
    std::unique_ptr<InitializationReporters> _steps;
    Subject<std::string> _onStepDone{*this};
};

} // namespace Game
