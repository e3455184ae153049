/*
 * Fills the container of the outermost scope, which needs no `DirIziri`. It reads the authored
 * content from disk and installs it, then registers the caller's `UIRoots` and the services that
 * last for the whole run. The game scope is not set up here: `GameEntry` is registered as a
 * singleton, and builds that scope when it is told to load. Entry points start in registration
 * order, so moving a line can change the start of the game.
 */
#include "Game/Boot/Scopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Analytics/AnalyticsContextService.h"
#include "Game/Analytics/GeneralAnalyticsSender.h"
#include "Game/Audio/AudioListenerStackService.h"
#include "Game/Audio/AudioService.h"
#include "Game/Boot/GameEntry.h"
#include "Game/Boot/InitializationQueue.h"
#include "Game/Boot/ProgressWipeWarningService.h"
#include "Game/Boot/ResourcesService.h"
#include "Game/Boot/ShaderWarmupService.h"
#include "Game/Cloud/AuthService.h"
#include "Game/Cloud/CloudSavesUIPresenter.h"
#include "Game/Cloud/NetworkMonitor.h"
#include "Game/Cloud/SaveConflictService.h"
#include "Game/Cloud/ServerTimeService.h"
#include "Game/Cloud/SessionMetaService.h"
#include "Game/Content/ContentInstaller.h"
#include "Game/Content/ContentProvider.h"
#include "Game/Content/RemoteDataService.h"
#include "Game/Debug/DebugPrefs.h"
#include "Game/Debug/DebugPrefsUIPresenter.h"
#include "Game/Economy/CostHistoryService.h"
#include "Game/Modes/BlockerService.h"
#include "Game/Saves/CustomPrefs.h"
#include "Game/Saves/GlobalSaveService.h"
#include "Game/Saves/MigrationService.h"
#include "Game/Screens/LoadingScreenService.h"
#include "Game/Screens/UIRoots.h"
#include "Game/Screens/UIService.h"
#include "Game/Screens/VersionUpdateService.h"
#include "Game/Settings/SettingsService.h"
#include "Game/Settings/VibrationService.h"
#include "Game/Texts/FontsSwitcherService.h"
#include "Toolkit/AssetResources/AssetsDownloadService.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace Game {

void RootScope::Configure(ContainerBuilder& builder, UIRoots& uiRoots)
{
    // The content is read in full while the arguments are evaluated. If a file cannot be read or
    // parsed and that throws, nothing has been registered yet.
    ContentInstaller::Install(builder, ContentProvider::Load());
    builder.Singleton<ShaderWarmupService>();
    // The roots already exist when this runs: the caller supplies them, and the container does not
    // create them.
    builder.Instance(uiRoots);
    builder.Singleton<SettingsService>();
    // Takes the root container in its constructor and keeps a reference to it, so it must not
    // outlive this scope.
    builder.Singleton<GameEntry>();
    builder.Singleton<RemoteDataService>();
    builder.Singleton<MigrationService>();
    builder.Singleton<ProgressWipeWarningService>();
    builder.Singleton<DebugPrefs>();
    builder.Singleton<DebugPrefsUIPresenter>();
    builder.Singleton<CustomPrefs>();
    builder.Singleton<GlobalSaveService>();
    builder.Singleton<CostHistoryService>();
    builder.Singleton<AnalyticsContextService>();
    builder.Singleton<SessionMetaService>();
    builder.Singleton<SaveConflictService>();
    builder.Singleton<AuthService>();
    builder.Singleton<CloudSavesUIPresenter>();
    builder.Singleton<AudioService, IAudioService>();
    builder.Singleton<ResourcesService>();
    builder.Singleton<VersionUpdateService>();
    builder.Singleton<LoadingScreenService>();
    builder.Singleton<BlockerService>();
    builder.Singleton<UIService>();

    // Here and for the audio and vibration services, the second type is an interface, which lets
    // users depend on it and not on the concrete class.
    builder.Singleton<NetworkMonitor, IInternetReachableProvider>();
    builder.Singleton<ServerTimeService>();
    builder.Singleton<VibrationService, IVibrationService>();
    builder.Singleton<InitializationQueue>();
    builder.Singleton<GeneralAnalyticsSender>();
    builder.Singleton<FontsSwitcherService>();
    builder.Singleton<AssetsManager>();
    builder.Singleton<AssetsDownloadService>();
    builder.Singleton<AudioListenerStackService>();
}

} // namespace Game
