/*
 * Fills the container of the game scope with the sections of a loaded configuration and the
 * services that live beside them. `DirIziri` adds its own sections through `RegisterSections`; the
 * services follow as singletons named by type. Where a singleton lists a second type, such as
 * `ILevelBuilder`, that is the interface it is registered under. The order of the lines matters,
 * because entry points start in the order in which they were registered.
 */
#include "Game/Boot/Scopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Ads/AdsManagerService.h"
#include "Game/Ads/DisableInterstitialSaver.h"
#include "Game/Ads/DisableInterstitialService.h"
#include "Game/Cloud/CloudSaveService.h"
#include "Game/Content/DirIziri.h"
#include "Game/Economy/InventoryService.h"
#include "Game/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Features/FeaturesService.h"
#include "Game/Hud/InGameButtonsHudUIService.h"
#include "Game/Hud/UICountersFactory.h"
#include "Game/Mail/MailAutoShowState.h"
#include "Game/Mail/MailService.h"
#include "Game/Modes/GameModeService.h"
#include "Game/Rooms/ShelvesService.h"
#include "Game/Settings/VisualsSettingsService.h"
#include "Game/Shop/ConverterPresenter.h"
#include "Game/Shop/PurchaseFlowService.h"
#include "Game/Shop/PurchaseService.h"
#include "Game/Shop/ResourceConverterService.h"
#include "Game/Timers/TimerService.h"
#include "Game/Tutorial/TutorialOptions.h"
#include "Game/Tutorial/TutorialSaveService.h"
#include "Game/Workshop/WorkshopCraftAnalyticsService.h"
#include "Game/Workshop/WorkshopCraftService.h"

namespace Game {

// The configuration must have been read before this call, since its section pointers go into the
// builder as they are.
void GameScope::Configure(ContainerBuilder& builder, const DirIziri& configs)
{
    // Adds one instance per configuration section, and the prisoners' skins as a separate
    // instance, ahead of the services.
    configs.RegisterSections(builder);
    builder.Singleton<VisualsSettingsService>();

    builder.Singleton<ShelvesService>();
    builder.Singleton<FeaturesService>();
    builder.Singleton<TimerService>();
    builder.Singleton<WorkshopCraftService>();
    builder.Singleton<WorkshopCraftAnalyticsService>();
    builder.Singleton<UICountersFactory>();
    builder.Singleton<AdsManagerService>();
    builder.Singleton<InventoryService, ILevelStateFixer>();
    // Made here with its default values and handed over as a finished object, unlike the
    // singletons around it, which are given by type.
    builder.Instance(std::make_shared<TutorialOptions>());
    builder.Singleton<TutorialSaveService, ITutorialProgress>();
    builder.Singleton<InGameButtonsHudUIService, ILevelBuilder>();
    builder.Singleton<ConverterPresenter>();
    builder.Singleton<GameModeService, ICurrentGameMode>();
    builder.Singleton<CloudSaveService>();
    builder.Singleton<MailService>();
    builder.Singleton<MailAutoShowState>();
    builder.Singleton<DisableInterstitialSaver>();
    builder.Singleton<DisableInterstitialService>();
    builder.Singleton<PurchaseService>();
    builder.Singleton<PurchaseFlowService, IPurchaseQueue>();
    builder.Singleton<ResourceConverterService>();
    builder.Singleton<ExpeditionGlobalSaveService>();
}

} // namespace Game
