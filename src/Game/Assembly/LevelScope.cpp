/*
 * Puts together the scope of the prison level. Configure picks the level's data from the parent
 * scope, adds the registrations that modes have in common through BaseModeScope, then those of the
 * prison, and finally the worker groups. LevelEntry is registered as the ModeEntry, so it is the
 * one that builds this level.
 */
#include "Game/Assembly/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/GroupWorkersInstallers.h"
#include "Game/Assembly/LevelEntry.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Debug/OffersDebugService.h"
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/AirDrops/AirDropOrderTooltipPresenter.h"
#include "Game/Prison/Expeditions/ExpeditionsHudUIPresenter.h"
#include "Game/Prison/Prisoners/NeedsUIPresenter.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Prisoners/PrisonersButtonHudPresenter.h"
#include "Game/Prison/Prisoners/PrisonersPopupCreatorService.h"
#include "Game/Prison/Rooms/NeedsPlacesService.h"
#include "Game/Prison/Rooms/NeedsRoomsService.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Zones/LevelEnvironmentService.h"
#include "Game/Services/Saves/LevelSceneSaveService.h"
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"
#include "Game/Story/Tutorial/LostProgressRestorer.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/IGasProvider.h"

namespace Game {

void LevelScope::Configure(ContainerBuilder& builder)
{
    // Resolved from the parent, because this scope is still being described and can't resolve
    // anything yet. The parent must therefore offer LevelsContent.
    const LevelGroupContent& group = builder.Parent()->Resolve<LevelsContent>().GetGroup(LevelGroups::Main);
    builder.Instance(group);
    // This scope plays the first level of the main group. If the group has no levels, at throws
    // instead of reading past the end.
    builder.Instance(group.Levels.at(0));
    builder.Singleton<LevelSceneSaveService, SceneSaveService>();

    BaseModeScope::Configure(builder);

    // Code that asks for the base class ModeEntry gets the entry that builds the prison.
    builder.Singleton<LevelEntry, ModeEntry>();
    builder.Singleton<LostProgressRestorer>();
    builder.Singleton<PhotoCameraProperties>();
    builder.Singleton<PrisonersProperties>();
    builder.Singleton<PlacesProperties>();
    builder.Singleton<NeedsPlacesService>();
    builder.Singleton<NeedsRoomsService>();
    builder.Singleton<LevelEnvironmentService>();
    builder.Singleton<PrisonerCreatorService>();
    builder.Singleton<PrisonersButtonHudPresenter>();
    builder.Singleton<PrisonersPopupCreatorService>();
    builder.Singleton<AirDropOrderService>();
    builder.Singleton<AirDropOrderTooltipPresenter>();
    builder.Singleton<AirDropHudNotificationPresenter>();
    builder.Singleton<NeedsUIPresenter>();
    builder.Singleton<InstantOfferPopupService>();
    builder.Singleton<ExpeditionsHudUIPresenter>();
    builder.Singleton<DestructibleObjectsTrackerService>();
    builder.Singleton<InfiniteGasProvider, IGasProvider>();
    // The names and the installer calls below belong together: two names, two installers. A
    // further group needs both its name in this list and its own installer.
    GroupWorkersCommonInstaller::Install(builder, {"Expedition", "Cleaner"});
    ExpeditionGroupInstaller::Install(builder);
    CleanerGroupInstaller::Install(builder);
    builder.Singleton<OffersDebugService>();
}

} // namespace Game
