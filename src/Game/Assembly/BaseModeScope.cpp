/*
 * Lists what the base mode consists of. `Configure` gives the container's builder one registration
 * for each service or presenter; it creates none of them itself and passes no arguments, so what
 * their constructors need must come from the container. Where a second type is named, it is the
 * interface under which the class serves others. The quests come last and by another way: as a
 * feature, through a builder that gets both this scope and its parent.
 */
#include "Game/Assembly/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Economy/Hud/RewardClaimUIPresenter.h"
#include "Game/Economy/Hud/SettingsButtonHudService.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryAnalyticsService.h"
#include "Game/Economy/Mail/MailAutoShowService.h"
#include "Game/Economy/Mail/MailButtonHudService.h"
#include "Game/Economy/Mail/MailPopupPresenter.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferPresenters.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Economy/Shop/IAPShopHudPresenter.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"
#include "Game/Economy/Shop/IAPShopService.h"
#include "Game/Economy/Shop/NoAdsChooseService.h"
#include "Game/Economy/Shop/OfferAnalyticsService.h"
#include "Game/Economy/Shop/OfferHUDButtonService.h"
#include "Game/Economy/Shop/OfferSaveService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/ResourcesGetPopupV2Service.h"
#include "Game/Prison/Tools/BoosterHudPresenters.h"
#include "Game/Prison/Tools/ToolButtonHudPresenter.h"
#include "Game/Prison/Workers/ProductionWorkersService.h"
#include "Game/Prison/Workers/ProductionWorkersShowFlow.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/Services/Cloud/BackgroundBundlesLoader.h"
#include "Game/Services/Cloud/LoadingScreenBundlesLoader.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/Services/Settings/VisualsApplyService.h"
#include "Game/Story/InstantOffers/DynamicInstantOfferService.h"
#include "Game/Story/InstantOffers/InstantOfferPlaces.h"
#include "Game/Story/InstantOffers/QuestResourceAnalyzer.h"
#include "Game/Story/InstantOffers/StaticInstantOfferService.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestInstaller.h"
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"
#include "Game/Story/Tutorial/TutorialService.h"
#include "Game/Story/Tutorial/WorkshopButtonCreatorService.h"
#include "Game/Story/Tutorial/WorkshopPopupQuestResourceService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Camera/SharedFollowCamera.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Destruction/PlayerDestroyerService.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Guide/HudMarkersService.h"
#include "Game/World/Guide/NavigationPlayerTransformProvider.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/InactivityCheckerService.h"
#include "Game/World/Player/InputService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Stages/UnlockConditionCheckService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

// A class that the mode needs is added here, with its header above. The builder must have a
// parent, for the last step dereferences it without a check.
void BaseModeScope::Configure(ContainerBuilder& builder)
{
    // Who needs an `IItemFinder` can ask for the interface and need not know this class. Both
    // types stand in one call, as a single registration.
    builder.Singleton<InventoryItemFinderService, IItemFinder>();
    builder.Singleton<TutorialService, ITutorialSkipping>();
    builder.Singleton<TutorialMovementPopupService>();
    builder.Singleton<TutorialArrowsService>();
    builder.Singleton<EntitySearchService>();
    builder.Singleton<ConfigSearchService>();
    builder.Singleton<NavigationPlayerTransformProvider, INavigationTransformProvider>();
    builder.Singleton<NavigationService>();
    // `IItemSearch` is not the `IItemFinder` registered above: the two are different interfaces
    // and belong to different classes.
    builder.Singleton<AttentionService, IItemSearch>();
    builder.Singleton<UnlockConditionCheckService>();
    builder.Singleton<OfferSaveService>();
    builder.Singleton<OfferAnalyticsService>();
    builder.Singleton<OfferService, IOfferQueue>();
    builder.Singleton<ResourcesGetPopupV2Service>();
    builder.Singleton<OfferHUDButtonService>();
    // The offer is split in three: this service, which alone carries an interface, and the two
    // presenters below, which are registered under their own types.
    builder.Singleton<ExpeditionResourceOfferService, IStartupOffer>();
    builder.Singleton<ExpeditionResourceOfferPresenter>();
    builder.Singleton<ExpeditionResourceOfferHudPresenter>();
    builder.Singleton<InputService>();
    builder.Singleton<UiTutorialOverlayService>();
    builder.Singleton<InactivityCheckerService>();
    // In this scope the player's service is what stands behind `ICameraTarget`.
    builder.Singleton<PlayerService, ICameraTarget>();
    builder.Singleton<DestructibleObjectsSpawnService>();
    builder.Singleton<PlayerDestroyerService>();
    builder.Singleton<PoolService>();
    builder.Singleton<FXService>();
    builder.Singleton<BackgroundBundlesLoader>();
    builder.Singleton<LoadingScreenBundlesLoader>();
    builder.Singleton<DropItemService>();
    builder.Singleton<FlammableDropService>();
    builder.Singleton<InventoryAnalyticsService>();
    // Code that depends on `IPrisonLevel` is served by this class, so replacing it means naming
    // the interface on its successor.
    builder.Singleton<LevelUpService, IPrisonLevel>();
    builder.Singleton<HammerService>();
    builder.Singleton<FlamethrowerBoosterService>();
    builder.Singleton<HammerBoosterService>();
    builder.Singleton<ToolButtonHudPresenter>();
    builder.Singleton<HammerBoosterHudPresenter>();
    builder.Singleton<UpgradesService>();
    builder.Singleton<LevelCameraService>();
    builder.Singleton<SharedFollowCamera>();
    builder.Singleton<VisualsApplyService>();
    builder.Singleton<SettingsButtonHudService>();
    builder.Singleton<MailButtonHudService>();
    builder.Singleton<MailPopupPresenter>();
    // Of the mail classes only this one has an interface; the button and the popup are asked for
    // by their own types.
    builder.Singleton<MailAutoShowService, IMailAutoShow>();
    builder.Singleton<QuestHudPresenter>();
    builder.Singleton<CurrencyGiverService>();
    builder.Singleton<WorkshopButtonCreatorService>();
    builder.Singleton<WorkshopPopupQuestResourceService, IWorkshopTarget>();
    builder.Singleton<UIItemsFlightService>();
    builder.Singleton<NoAdsChooseService, INoAdsChoice>();
    builder.Singleton<GameEventsDispatcherService>();
    builder.Singleton<HudMarkersService>();
    builder.Singleton<InstantOfferPlaces, IInstantOfferPlaces>();
    // The dynamic and the static service share no interface here, so each is asked for by its own
    // type.
    builder.Singleton<DynamicInstantOfferService>();
    builder.Singleton<StaticInstantOfferService>();
    builder.Singleton<QuestResourceAnalyzer>();
    builder.Singleton<WorkersAnalytics>();
    builder.Singleton<ProductionWorkersShowFlow>();
    builder.Singleton<ProductionWorkersService>();
    builder.Singleton<IAPShopService>();
    // Here a presenter, not `IAPShopService`, stands behind `IShopOpener`.
    builder.Singleton<IAPShopPopupPresenter, IShopOpener>();
    builder.Singleton<IAPShopHudPresenter>();
    builder.Singleton<RewardClaimUIPresenter>();

    // Takes the parent by reference, so this scope can't be configured as a root. The feature
    // builder is a local and lives only until `Configure` returns.
    FeatureBuilder features(*builder.Parent(), builder);
    // The rule holds at all times, so the quests don't depend on any state of the game. It
    // captures nothing and may therefore outlive this call.
    features.AddFeature<QuestInstaller>().AddLambdaActivationRule([] { return true; });
    // Comes after the features and their rules have been added; a further feature belongs above
    // this line.
    features.Build();
}

} // namespace Game
