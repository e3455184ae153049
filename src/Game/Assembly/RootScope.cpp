#include "Game/Assembly/Scopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/ContentInstaller.h"
#include "Game/Assembly/GameEntry.h"
#include "Game/Assembly/InitializationQueue.h"
#include "Game/Assembly/MigrationService.h"
#include "Game/Assembly/ProgressWipeWarningService.h"
#include "Game/Assembly/ResourcesService.h"
#include "Game/Assembly/SaveTroubleService.h"
#include "Game/Assembly/ShaderWarmupService.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/ContentProvider.h"
#include "Game/Debug/CheatInstaller.h"
#include "Game/Debug/Saves/DebugPrefs.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Analytics/GeneralAnalyticsSender.h"
#include "Game/Services/Audio/AudioListenerStackService.h"
#include "Game/Services/Audio/AudioService.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudCopyService.h"
#include "Game/Services/Cloud/CloudSavesUIPresenter.h"
#include "Game/Services/Cloud/NetworkMonitor.h"
#include "Game/Services/Cloud/SaveConflictService.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Screens/VersionUpdateService.h"
#include "Game/Services/Settings/SettingsService.h"
#include "Game/Services/Settings/VibrationService.h"
#include "Game/Services/Texts/FontsSwitcherService.h"
#include "Toolkit/AssetResources/AssetsDownloadService.h"
#include "Toolkit/AssetResources/AssetsManager.h"

namespace Game {

void RootScope::Configure(ContainerBuilder& builder, UIRoots& uiRoots)
{
    ContentInstaller::Install(builder, ContentProvider::Load());
    builder.Singleton<ShaderWarmupService>();
    CheatInstaller::Install(builder);
    builder.Instance(uiRoots);
    builder.Singleton<SettingsService>();
    builder.Singleton<GameEntry>();
    builder.Singleton<RemoteDataService>();
    builder.Singleton<MigrationService>();
    builder.Singleton<ProgressWipeWarningService>();
    builder.Singleton<SaveTroubleService>();
    builder.Singleton<DebugPrefs>();
    builder.Singleton<CustomPrefs>();
    builder.Singleton<GlobalSaveService>();
    builder.Singleton<CostHistoryService>();
    builder.Singleton<AnalyticsContextService>();
    builder.Singleton<SessionMetaService>();
    builder.Singleton<CloudCopyService>();
    builder.Singleton<SaveConflictService>();
    builder.Singleton<AuthService>();
    builder.Singleton<CloudSavesUIPresenter>();
    builder.Singleton<AudioService, IAudioService>();
    builder.Singleton<ResourcesService>();
    builder.Singleton<VersionUpdateService>();
    builder.Singleton<LoadingScreenService>();
    builder.Singleton<BlockerService>();
    builder.Singleton<UIService>();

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
