/*
 * Registers what one game run shares: the configuration sections, then services for economy, ads,
 * mail, purchases, timers, saves and game modes. Configure makes registrations and resolves
 * nothing itself. Lines with one type register a class as itself, and those with two also name the
 * interface that stands for it. Instance takes an object that exists already, while Singleton
 * leaves the making to the container.
 */
#include "Game/Assembly/Scopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/DirIziri.h"
#include "Game/Assembly/ModeAssembler.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Ads/AdsOptions.h"
#include "Game/Economy/Ads/DisableInterstitialSaver.h"
#include "Game/Economy/Ads/DisableInterstitialService.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Mail/MailAutoShowState.h"
#include "Game/Economy/Mail/MailService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Purchases/PurchaseNotices.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ResourceConverterService.h"
#include "Game/Prison/Expeditions/ExpeditionGlobalSaveService.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Workshop/WorkshopCraftAnalyticsService.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Cloud/CloudSaveService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/TutorialOptions.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Settings/VisualsSettingsService.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {

void GameScope::Configure(ContainerBuilder& builder, const DirIziri& configs)
{
    configs.RegisterSections(builder);
    builder.Singleton<VisualsSettingsService>();

    builder.Singleton<ShelvesService>();
    builder.Singleton<FeaturesService>();
    builder.Singleton<TimerService>();
    builder.Singleton<WorkshopCraftService>();
    builder.Singleton<WorkshopCraftAnalyticsService>();
    builder.Singleton<UICountersFactory>();
    // ForThisRun is evaluated here, while the scope is being configured, so the services that take
    // these options share one object whose values were settled before they were built.
    builder.Instance(std::make_shared<AdsOptions>(AdsOptions::ForThisRun()));
    builder.Singleton<AdsManagerService>();
    builder.Singleton<InventoryService>();
    // A single object with default values; its holders see the same one, because it is registered
    // as an instance.
    builder.Instance(std::make_shared<TutorialOptions>());
    builder.Singleton<TutorialSaveService, ITutorialProgress>();
    builder.Singleton<InGameButtonsHudUIService>();
    builder.Singleton<ConverterPresenter>();
    builder.Singleton<ModeAssembler, IModeAssembler>();
    builder.Singleton<GameModeService, ICurrentGameMode>();
    builder.Singleton<PurchaseNotices, IPurchaseNotices>();
    builder.Singleton<CloudSaveService>();
    builder.Singleton<MailService>();
    builder.Singleton<MailAutoShowState>();
    builder.Singleton<DisableInterstitialSaver>();
    builder.Singleton<DisableInterstitialService>();
    // The explicit type argument registers the object under the interface. Without it, the type
    // would be deduced from the Products member, and a request for IProductsContainer would not
    // match.
    builder.Instance<IProductsContainer>(configs.Products);
    builder.Singleton<PurchaseService>();
    builder.Singleton<PurchaseFlowService, IPurchaseQueue>();
    builder.Singleton<ResourceConverterService>();
    builder.Singleton<ExpeditionGlobalSaveService>();
}

} // namespace Game
