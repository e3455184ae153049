/*
 * Registers the services that the level and the expedition share. LevelScope and ExpeditionScope
 * call this from within their own Configure, after binding a SceneSaveService and before binding a
 * ModeEntry; neither of the two is bound here. In a Singleton call the first type is the class and
 * those after it are the interfaces by which it can be reached as well. ILevelStateFixer,
 * ILevelBuilder and ILevelStarter tie a service to FixState, BuildLevel and StartLevel, while
 * others, such as IOfferQueue, let callers ask for a role. Quests come last, as a feature with an
 * installer of its own.
 */
#include "Game/Modes/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Ads/NoAdsChooseService.h"
#include "Game/Camera/LevelCameraService.h"
#include "Game/Camera/SharedFollowCamera.h"
#include "Game/Cloud/BackgroundBundlesLoader.h"
#include "Game/Cloud/LoadingScreenBundlesLoader.h"
#include "Game/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/Destruction/FlammableDropService.h"
#include "Game/Economy/AttentionService.h"
#include "Game/Economy/CurrencyGiverService.h"
#include "Game/Economy/DropItemService.h"
#include "Game/Economy/InventoryAnalyticsService.h"
#include "Game/Economy/InventoryItemFinderService.h"
#include "Game/Effects/FXService.h"
#include "Game/Expeditions/ExpeditionResourceOfferHudPresenter.h"
#include "Game/Expeditions/ExpeditionResourceOfferPresenter.h"
#include "Game/Expeditions/ExpeditionResourceOfferService.h"
#include "Game/Hud/HudMarkersService.h"
#include "Game/Hud/RewardClaimUIPresenter.h"
#include "Game/Hud/SettingsButtonHudService.h"
#include "Game/Hud/UIItemsFlightService.h"
#include "Game/LevelUp/LevelUpService.h"
#include "Game/Levels/ConfigSearchService.h"
#include "Game/Levels/EntitySearchService.h"
#include "Game/Mail/MailAutoShowService.h"
#include "Game/Mail/MailButtonHudService.h"
#include "Game/Mail/MailPopupPresenter.h"
#include "Game/Modes/GameEventsDispatcherService.h"
#include "Game/Offers/DynamicInstantOfferService.h"
#include "Game/Offers/OfferAnalyticsService.h"
#include "Game/Offers/OfferHUDButtonService.h"
#include "Game/Offers/OfferSaveService.h"
#include "Game/Offers/OfferService.h"
#include "Game/Offers/QuestResourceAnalyzer.h"
#include "Game/Offers/StaticInstantOfferService.h"
#include "Game/Player/InactivityCheckerService.h"
#include "Game/Player/InputService.h"
#include "Game/Player/NavigationPlayerTransformProvider.h"
#include "Game/Player/NavigationService.h"
#include "Game/Player/PlayerService.h"
#include "Game/Pools/PoolService.h"
#include "Game/Quests/QuestHudPresenter.h"
#include "Game/Quests/QuestInstaller.h"
#include "Game/Settings/VisualsApplyService.h"
#include "Game/Shop/IAPShopHudPresenter.h"
#include "Game/Shop/IAPShopPopupPresenter.h"
#include "Game/Shop/IAPShopService.h"
#include "Game/Shop/ResourcesGetPopupV2Service.h"
#include "Game/Stages/UnlockConditionCheckService.h"
#include "Game/Stages/UpgradesService.h"
#include "Game/Tools/FlamethrowerBoosterService.h"
#include "Game/Tools/HammerBoosterHudPresenter.h"
#include "Game/Tools/HammerBoosterService.h"
#include "Game/Tools/HammerService.h"
#include "Game/Tools/ToolButtonHudPresenter.h"
#include "Game/Tutorial/TutorialArrowsService.h"
#include "Game/Tutorial/TutorialMovementPopupService.h"
#include "Game/Tutorial/TutorialService.h"
#include "Game/Tutorial/UiTutorialOverlayService.h"
#include "Game/Workers/ProductionWorkersService.h"
#include "Game/Workers/ProductionWorkersShowFlow.h"
#include "Game/Workers/WorkersAnalytics.h"
#include "Game/Workshop/WorkshopButtonCreatorService.h"
#include "Game/Workshop/WorkshopPopupQuestResourceService.h"

namespace Game {

// A service belongs here if both modes need it. One that a single mode needs is registered in that
// mode's scope, as AirDropOrderService is in LevelScope and ExpeditionGasService in
// ExpeditionScope.
void BaseModeScope::Configure(ContainerBuilder& builder)
{
    builder.Singleton<InventoryItemFinderService>();
    // The interfaces are listed by hand. Without ILevelStarter in this call, TutorialService could
    // still be resolved by its own type, but it would not be registered as one of the level's
    // starters.
    builder.Singleton<TutorialService, ILevelStarter>();
    builder.Singleton<TutorialMovementPopupService>();
    builder.Singleton<TutorialArrowsService, ILevelStarter>();
    builder.Singleton<EntitySearchService>();
    builder.Singleton<ConfigSearchService>();
    builder.Singleton<NavigationPlayerTransformProvider, INavigationTransformProvider>();
    builder.Singleton<NavigationService>();
    builder.Singleton<AttentionService>();
    builder.Singleton<UnlockConditionCheckService>();
    builder.Singleton<OfferSaveService>();
    builder.Singleton<OfferAnalyticsService>();
    // Three roles on one object: FixState is reached through ILevelStateFixer, while
    // HasOffersForLevel and ShowNextOffer belong to IOfferQueue, so a user of the queue need not
    // know this class.
    builder.Singleton<OfferService, ILevelStateFixer, ILevelStarter, IOfferQueue>();
    builder.Singleton<ResourcesGetPopupV2Service, ILevelStarter>();
    builder.Singleton<OfferHUDButtonService, ILevelBuilder>();
    // The service is bound as a starter and as IStartupOffer. The two presenters after it have no
    // such role and are reached by their class.
    builder.Singleton<ExpeditionResourceOfferService, ILevelStarter, IStartupOffer>();
    builder.Singleton<ExpeditionResourceOfferPresenter>();
    builder.Singleton<ExpeditionResourceOfferHudPresenter>();
    builder.Singleton<InputService, ILevelBuilder>();
    builder.Singleton<UiTutorialOverlayService>();
    builder.Singleton<InactivityCheckerService, ILevelStarter>();
    // Carries no level interface, so BuildLevelManually is not run as part of the ILevelBuilder
    // services; whoever wants the player built has to call it by name.
    builder.Singleton<PlayerService>();
    builder.Singleton<DestructibleObjectsSpawnService>();
    builder.Singleton<PoolService>();
    builder.Singleton<FXService, ILevelStarter>();
    builder.Singleton<BackgroundBundlesLoader, ILevelStarter>();
    builder.Singleton<LoadingScreenBundlesLoader>();
    builder.Singleton<DropItemService, ILevelBuilder>();
    builder.Singleton<FlammableDropService>();
    builder.Singleton<InventoryAnalyticsService, ILevelStateFixer>();
    // One object behind four types. Code that asks for IPrisonLevel reads the same number that
    // SetLevel changes through the class, so splitting this into separate registrations would let
    // the two drift apart.
    builder.Singleton<LevelUpService, ILevelStateFixer, ILevelBuilder, IPrisonLevel>();
    builder.Singleton<HammerService>();
    builder.Singleton<FlamethrowerBoosterService, ILevelBuilder>();
    builder.Singleton<HammerBoosterService, ILevelBuilder>();
    builder.Singleton<ToolButtonHudPresenter, ILevelBuilder>();
    builder.Singleton<HammerBoosterHudPresenter, ILevelStarter>();
    builder.Singleton<UpgradesService>();
    builder.Singleton<LevelCameraService, ILevelBuilder>();
    builder.Singleton<SharedFollowCamera>();
    builder.Singleton<VisualsApplyService, ILevelStarter>();
    builder.Singleton<SettingsButtonHudService, ILevelBuilder>();
    builder.Singleton<MailButtonHudService, ILevelBuilder>();
    builder.Singleton<MailPopupPresenter>();
    builder.Singleton<MailAutoShowService, IMailAutoShow>();
    builder.Singleton<QuestHudPresenter, ILevelStarter>();
    builder.Singleton<CurrencyGiverService>();
    builder.Singleton<WorkshopButtonCreatorService, ILevelBuilder>();
    builder.Singleton<WorkshopPopupQuestResourceService>();
    builder.Singleton<UIItemsFlightService>();
    builder.Singleton<NoAdsChooseService, INoAdsChoice>();
    builder.Singleton<GameEventsDispatcherService, ILevelStarter>();
    builder.Singleton<HudMarkersService, ILevelStarter>();
    builder.Singleton<DynamicInstantOfferService, ILevelStarter>();
    builder.Singleton<StaticInstantOfferService, ILevelStarter>();
    builder.Singleton<QuestResourceAnalyzer>();
    builder.Singleton<WorkersAnalytics>();
    builder.Singleton<ProductionWorkersShowFlow>();
    builder.Singleton<ProductionWorkersService>();
    builder.Singleton<IAPShopService>();
    builder.Singleton<IAPShopPopupPresenter>();
    builder.Singleton<IAPShopHudPresenter, ILevelBuilder>();
    builder.Singleton<RewardClaimUIPresenter>();

    // Takes the parent by reference, hence the dereference: this Configure needs a builder that
    // has a parent.
    FeatureBuilder features(*builder.Parent(), builder);
    // The rule is a constant true, so it never holds the quests back, in either mode. A condition
    // for them would go into this lambda.
    features.AddFeature<QuestInstaller>().AddLambdaActivationRule([] { return true; });
    // Comes after AddFeature and its rule, since it works on the features added so far.
    features.Build();
}

} // namespace Game
