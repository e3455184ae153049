/*
 * Sets up the prison level. It picks the content from the parent container, binds it with the save
 * service, runs the shared BaseModeScope and then adds the prisoners, their rooms, the air drops
 * and the worker groups. LevelEntry, bound here as the ModeEntry, later resolves the bound level
 * to build from it.
 */
#include "Game/Modes/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/AirDrops/AirDropOrderService.h"
#include "Game/AirDrops/AirDropOrderTooltipPresenter.h"
#include "Game/Content/LevelsContent.h"
#include "Game/Debug/OffersDebugService.h"
#include "Game/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/Expeditions/ExpeditionsHudUIPresenter.h"
#include "Game/Levels/LevelConfig.h"
#include "Game/Levels/LevelEnvironmentService.h"
#include "Game/Modes/GroupWorkersInstallers.h"
#include "Game/Modes/LevelEntry.h"
#include "Game/Offers/InstantOfferPopupService.h"
#include "Game/Prisoners/NeedsUIPresenter.h"
#include "Game/Prisoners/PrisonerCreatorService.h"
#include "Game/Prisoners/PrisonersButtonHudPresenter.h"
#include "Game/Prisoners/PrisonersPopupCreatorService.h"
#include "Game/Prisoners/PrisonersProperties.h"
#include "Game/Rooms/NeedsPlacesService.h"
#include "Game/Rooms/NeedsRoomsService.h"
#include "Game/Rooms/PhotoCameraProperties.h"
#include "Game/Rooms/PlacesProperties.h"
#include "Game/Saves/LevelSceneSaveService.h"

namespace Game {

void LevelScope::Configure(ContainerBuilder& builder)
{
    // Read from the parent, because this scope is still being configured and the content is
    // registered further up.
    const LevelGroupContent& group = builder.Parent()->Resolve<LevelsContent>().GetGroup(LevelGroups::Main);
    builder.Instance(group);
    // The first level of the main group is the one played. A group without levels fails here, in
    // at, before anything is built.
    builder.Instance(group.Levels.at(0));
    // Bound before the base is configured, so it precedes the base's own state fixers in the order
    // of registration.
    builder.Singleton<LevelSceneSaveService, SceneSaveService, ILevelStateFixer>();

    BaseModeScope::Configure(builder);

    builder.Singleton<LevelEntry, ModeEntry>();
    builder.Singleton<PhotoCameraProperties>();
    builder.Singleton<PrisonersProperties>();
    builder.Singleton<PlacesProperties>();
    builder.Singleton<NeedsPlacesService>();
    builder.Singleton<NeedsRoomsService>();
    builder.Singleton<LevelEnvironmentService>();
    builder.Singleton<PrisonerCreatorService, ILevelStarter>();
    builder.Singleton<PrisonersButtonHudPresenter, ILevelBuilder>();
    builder.Singleton<PrisonersPopupCreatorService>();
    builder.Singleton<AirDropOrderService, ILevelStateFixer>();
    builder.Singleton<AirDropOrderTooltipPresenter>();
    builder.Singleton<AirDropHudNotificationPresenter, ILevelStarter>();
    builder.Singleton<NeedsUIPresenter, ILevelBuilder>();
    builder.Singleton<InstantOfferPopupService>();
    builder.Singleton<ExpeditionsHudUIPresenter, ILevelBuilder>();
    builder.Singleton<DestructibleObjectsTrackerService>();
    // Two groups here, so two group installers follow; the expedition mode names "Expedition"
    // alone.
    GroupWorkersCommonInstaller::Install(builder, {"Expedition", "Cleaner"});
    ExpeditionGroupInstaller::Install(builder);
    CleanerGroupInstaller::Install(builder);
    builder.Singleton<OffersDebugService, ILevelStarter>();
}

} // namespace Game
