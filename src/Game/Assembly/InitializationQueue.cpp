/*
 * Runs the start-up as coroutines that share _steps, _configs and the loading screen.
 * LoadAndEnterAsync creates the reporters, lets configuration and the first resource leg overlap,
 * then joins the shared assets with the user system, and hands the configuration to GameEntry.
 * Steps go through Measure or MeasureAsync, or report by hand where a result must be kept. A false
 * from the game entry may lead to a second attempt with built-in sections; exceptions travel up to
 * InitializeAsync, which decides between a quiet stop and a fatal error.
 */
#include "Game/Assembly/InitializationQueue.h"

#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Engine/Runtime/FatalError.h"
#include "Engine/Storage/DeviceId.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/DirIziriLoader.h"
#include "Game/Assembly/GameEntry.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Assembly/ResourcesService.h"
#include "Game/Assembly/ShaderWarmupService.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Sections/VersionUpdateContent.h"
#include "Game/Services/Audio/AudioService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/SaveConflictService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/VersionUpdateService.h"
#include "Game/Services/Texts/FontsSwitcherService.h"
#include "KorvaneServices/KorvaneServices.h"
#include "KorvaneServices/Logging/Loggers.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoConfig.h"
#include "Lumeno/RuntimeInfo.h"
#include "Toolkit/AssetResources/AssetsManager.h"
#include "Toolkit/HalvexTools/AnalyticsErrorSender.h"

#include <fmt/format.h>

namespace Game {

/// The steps, with their shares of the first half of the bar.
struct InitializationReporters {
    using Reporter = std::shared_ptr<ProgressReporter>;

    // Must stay the first member: the initializers below call it, and C++ initializes members in
    // the order of their declaration.
    std::shared_ptr<ProgressGroupReporter> group;
    Reporter Assets = group->GetProgressReporter(1, "Assets");
    Reporter SystemAssets = group->GetProgressReporter(2, "SystemAssets");
    Reporter UpdateLanguage = group->GetProgressReporter(1, "UpdateLanguage");
    Reporter UpdateScreenContent = group->GetProgressReporter(1, "UpdateScreenContent");
    Reporter WarmupShaders = group->GetProgressReporter(10, "WarmupShaders");
    // The shares in this struct add up to 84, not 100, so these 50 are about three fifths of the
    // whole group.
    Reporter LoadShared = group->GetProgressReporter(50, "LoadShared");
    Reporter LumenoInit = group->GetProgressReporter(1, "LumenoInit");
    /// No step reports this one.
    Reporter DebugPrefs = group->GetProgressReporter(1, "DebugPrefs");
    Reporter RemoteData = group->GetProgressReporter(1, "RemoteData");
    Reporter DirIziri = group->GetProgressReporter(1, "DirIziri");
    Reporter KorvaneServices = group->GetProgressReporter(1, "KorvaneServices");
    Reporter AudioService = group->GetProgressReporter(1, "AudioService");
    Reporter VersionCheck = group->GetProgressReporter(1, "VersionCheck");
    Reporter Auth = group->GetProgressReporter(10, "Auth");
    Reporter SaveConflict = group->GetProgressReporter(1, "SaveConflict");
    Reporter Migration = group->GetProgressReporter(1, "Migration");
};

InitializationQueue::InitializationQueue(Container& rootScope, GameEntry& gameEntry, RemoteDataService& remoteData,
                                         MigrationService& migration, LoadingScreenService& loadingScreen,
                                         FontsSwitcherService& fonts, ShaderWarmupService& shaderWarmup,
                                         AuthService& auth, SaveConflictService& saveConflict,
                                         VersionUpdateService& versionUpdate, ResourcesService& resources,
                                         AudioService& audio, DebugPrefs&)
    : _rootScope(rootScope),
      _gameEntry(gameEntry),
      _remoteData(remoteData),
      _migration(migration),
      _loadingScreen(loadingScreen),
      _fonts(fonts),
      _shaderWarmup(shaderWarmup),
      _auth(auth),
      _saveConflict(saveConflict),
      _versionUpdate(versionUpdate),
      _resources(resources),
      _audio(audio)
{
}

// Defined here because the header only forward-declares InitializationReporters, and the
// unique_ptr needs the complete type to delete it.
InitializationQueue::~InitializationQueue() = default;

// Both parameters are taken by value, so the coroutine frame owns them. The second resource leg
// returns this task while its lambda dies with the call, and a reference to it would dangle. If
// the step throws, LogElapsed is not reached and OnStepDone stays silent for that step.
template <class Step>
Task<> InitializationQueue::MeasureAsync(Reporter reporter, Step step)
{
    reporter->ReportStart();
    co_await step();
    LogElapsed(reporter);
}

void InitializationQueue::Measure(const Reporter& reporter, const std::function<void()>& step)
{
    reporter->ReportStart();
    step();
    LogElapsed(reporter);
}

void InitializationQueue::LogElapsed(const Reporter& reporter)
{
    reporter->ReportDone();
    _onStepDone.Emit(reporter->Name());
}

// Initialize forgets this task, so no caller receives its errors and they must be handled here.
// Cancellation is passed on without a fatal error. A false result and any other exception both end
// at the Raise below, but the exception is logged first.
Task<> InitializationQueue::InitializeAsync()
{
    try {
        const bool entered = co_await LoadAndEnterAsync();
        if (entered) {
            // Comes only after a mode was entered. Until then, a game loaded from the cloud can
            // still count as on trial, which selects the message below.
            _saveConflict.NotifyGameStarted();
            co_return;
        }
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        Log::Failure("The start-up");
    }
    FatalError::Raise(_saveConflict.IsLoadedGameOnTrial()
                          ? "The game from the cloud can't start. Start again, and you have your earlier one back."
                          : "The game can't start.");
}

Task<bool> InitializationQueue::LoadAndEnterAsync()
{
    const auto groups = _loadingScreen.CreateScreenOnFirstLoading();
    // Has to exist before the tasks below start, since they all reach their reporters through it.
    // The second group is kept for GameEntry.
    _steps = std::make_unique<InitializationReporters>(groups.first);

    // Not awaited here, so the first resource leg need not wait for the configuration. The user
    // system receives the task and awaits it before it reads _configs.
    const Task<> configs = RunConfigsAsync();
    co_await RunResourcesFirstLegAsync();
    const Task<> resources = RunResourcesSecondLegAsync();
    const Task<> userSystem = RunUserSystemAfterConfigsAsync(configs);
    co_await WhenAll(resources, userSystem);

    const bool entered = co_await _gameEntry.Load(groups.second, _configs);
    // Without remote sections a second attempt would use the same built-in data, so the false goes
    // straight back. An exception from Load skips the fallback too.
    if (entered || _configs->RemoteSections.empty())
        co_return entered;
    co_return co_await EnterWithBuiltInSectionsAsync(groups.second);
}

// A remote section may read well and still be wrong, such as an inventory without money.
Task<bool> InitializationQueue::EnterWithBuiltInSectionsAsync(std::shared_ptr<ProgressGroupReporter> progress)
{
    Log::Error("Falling back to the built-in sections. The game did not start with the remote ones: '{}'",
               fmt::join(_configs->RemoteSections, "', '"));
    // The first attempt may have closed the loading screen already. In that case the old progress
    // group has no screen to show it, and a new one takes its place.
    if (!_loadingScreen.IsLoadingScreenActive())
        progress = _loadingScreen.CreateScreenOnConsecutiveLoading();
    co_await NextFrame(); // by then, all of the first attempt is gone

    _builtInConfigs = DirIziriLoader::LoadEditor();
    // The audio service was initialized with the first configuration, so here it only gets its
    // section exchanged. _configs itself stays alive beside the new one.
    _audio.SetContent(*_builtInConfigs->Audio);
    co_return co_await _gameEntry.Load(progress, _builtInConfigs);
}

// The order matters: Lumeno must be initialized before InitializeBackendClient reads its key and
// runtime info, and the remote data service is initialized before the sections are loaded.
Task<> InitializationQueue::RunConfigsAsync()
{
    co_await MeasureAsync(_steps->LumenoInit, [] { return Until(Lumeno::isInitialized); });
    Measure(_steps->RemoteData, [this] { _remoteData.Initialize(); });

    // Reported by hand, because the loader takes the reporter itself and its result is kept in
    // _configs.
    _steps->DirIziri->ReportStart();
    _configs = co_await DirIziriLoader::LoadGameAsync(_steps->DirIziri, Token());
    LogElapsed(_steps->DirIziri);

    Measure(_steps->KorvaneServices, [this] { InitializeBackendClient(); });
}

void InitializationQueue::InitializeBackendClient()
{
    KorvaneServices::KorvaneServicesConfig config{
        .AppKey = Lumeno::config().appKey,
        .DeviceId = DeviceId(),
        .Idfa = Lumeno::runtimeInfo().idfa,
    };
    // The logger is set in both branches, so the client gets an object and not an empty pointer.
    if (Lumeno::IsDebugUser())
        config.Logger = std::make_shared<KorvaneServices::DebugEngineLogger>();
    else
        config.Logger = std::make_shared<KorvaneServices::NullLogger>();
    // The scope as its owner, so that it outlasts every service that uses it.
    KorvaneServices::Initialize(_rootScope, config);
}

Task<> InitializationQueue::RunResourcesFirstLegAsync()
{
    co_await MeasureAsync(_steps->Assets, [] { return AssetsManager::Instance().LoadCatalogueAsync(); });
    co_await MeasureAsync(_steps->SystemAssets, [this] { return _resources.LoadSystemAssetsAsync(Token()); });
    co_await MeasureAsync(_steps->UpdateLanguage, [this] { return _fonts.UpdateLanguageAsync(Token()); });
    co_await MeasureAsync(_steps->UpdateScreenContent,
                          [this] { return _loadingScreen.UpdateScreenContentAsync(Token()); });
    co_await MeasureAsync(_steps->WarmupShaders, [this] { return _shaderWarmup.WarmupShadersAsync(Token()); });
}

Task<> InitializationQueue::RunResourcesSecondLegAsync()
{
    return MeasureAsync(_steps->LoadShared, [this] { return _resources.LoadSharedAssetsAsync(Token()); });
}

Task<> InitializationQueue::RunUserSystemAfterConfigsAsync(Task<> loading)
{
    co_await loading;
    Measure(_steps->AudioService, [&] { _audio.Initialize(*_configs->Audio); });
    co_await MeasureAsync(_steps->VersionCheck,
                          [&] { return _versionUpdate.CheckVersionAsync(*_configs->VersionUpdateContent, Token()); });

    // Spelled out instead of measured, since the session is needed again for the conflict check.
    // It may be null there, which means the game goes on offline.
    _steps->Auth->ReportStart();
    _auth.Initialize(*_configs->CloudFeatures);
    const auto signIn = _auth.GetCachedOrCreateNewSessionAsync(false);
    const auto session = co_await AuthenticateWithTimeoutAsync(signIn, Token());
    // Nobody waits for the account info, so a slow answer does not hold up the start.
    _auth.UpdateAccountInfo(Token()).Forget();
    LogElapsed(_steps->Auth);

    co_await MeasureAsync(_steps->SaveConflict,
                          [&] { return _saveConflict.CheckSavesConflictAsync(session, Token()); });

    // After the conflict, so that saves from the cloud are migrated too.
    Measure(_steps->Migration, [this] { _migration.Initialize(); });
}

Task<Nakama::SessionPtr> InitializationQueue::AuthenticateWithTimeoutAsync(Task<Nakama::SessionPtr> signIn,
                                                                           CancellationToken token)
{
    std::string problem;
    try {
        const auto limited = WithTimeout(signIn, Seconds(AuthTimeoutSeconds));
        const Nakama::SessionPtr session = co_await limited;
        co_return session;
    } catch (const Cancelled&) {
        // Cancellation can come from two sides. If our own token was cancelled, this throws and
        // the start-up stops; otherwise the sign-in itself was cancelled, and the game goes on
        // offline.
        token.ThrowIfCancelled();
        problem = "Auth was cancelled, continuing offline";
    } catch (const std::exception& error) {
        // The state of the sign-in tells the two cases apart: if it is finished, the error is its
        // own; if it is still running, the limit of 10 seconds has passed.
        problem = signIn.IsDone() ? fmt::format("Auth failed, continuing offline: {}", error.what())
                                  : fmt::format("Auth timed out after {}s, continuing offline", AuthTimeoutSeconds);
    }
    Log::Warning("{}", problem);
    AnalyticsErrorSender::SendAnalyticsError(problem);
    co_return nullptr;
}

} // namespace Game
