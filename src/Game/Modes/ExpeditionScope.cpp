/*
 * Sets up an expedition: the shared services of BaseModeScope, framed by what differs from the
 * level. The save service is bound before the base, and the entry, the rewards, the gas, the
 * flamethrower and the expedition's own tracking after it. Workers come last, for one group.
 */
#include "Game/Modes/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Expeditions/ExpeditionApproachPointCalculator.h"
#include "Game/Expeditions/ExpeditionBoosterTrackingService.h"
#include "Game/Expeditions/ExpeditionChestDestroyedService.h"
#include "Game/Expeditions/ExpeditionEntry.h"
#include "Game/Expeditions/ExpeditionGasService.h"
#include "Game/Expeditions/ExpeditionRewardsController.h"
#include "Game/Expeditions/ExpeditionTimeSpentService.h"
#include "Game/Expeditions/ExpeditionTutorialsService.h"
#include "Game/Expeditions/ExpeditionWorkersTargetService.h"
#include "Game/Modes/GroupWorkersInstallers.h"
#include "Game/Saves/ExpeditionSceneSaveService.h"
#include "Game/Tools/FlamethrowerBoosterHudPresenter.h"
#include "Game/Tools/FlamethrowerDynamicBoosterService.h"
#include "Game/Tools/FlamethrowerGasAmountTooltipPresenter.h"

namespace Game {

void ExpeditionScope::Configure(ContainerBuilder& builder)
{
    // Registered ahead of the base, and so ahead of the three state fixers that the base adds.
    builder.Singleton<ExpeditionSceneSaveService, SceneSaveService, ILevelStateFixer>();

    BaseModeScope::Configure(builder);

    builder.Singleton<ExpeditionEntry, ModeEntry>();
    builder.Singleton<ExpeditionRewardsController, ILevelStateFixer>();
    // Not part of the base; LevelScope registers it for itself too, and a further mode would have
    // to do the same.
    builder.Singleton<DestructibleObjectsTrackerService>();
    builder.Singleton<ExpeditionGasService>();
    builder.Singleton<ExpeditionApproachPointCalculator>();
    builder.Singleton<ExpeditionWorkersTargetService>();
    builder.Singleton<FlamethrowerGasAmountTooltipPresenter, ILevelStarter>();
    builder.Singleton<FlamethrowerDynamicBoosterService, ILevelStarter>();
    builder.Singleton<FlamethrowerBoosterHudPresenter, ILevelStarter>();
    builder.Singleton<ExpeditionAnalyticsService>();
    builder.Singleton<ExpeditionTimeSpentService>();
    builder.Singleton<ExpeditionBoosterTrackingService>();
    builder.Singleton<ExpeditionChestDestroyedService>();
    builder.Singleton<ExpeditionTutorialsService, ILevelStarter>();
    // Names the groups this mode supports. A name added here needs its group's installer beside
    // it, as LevelScope does for "Cleaner".
    GroupWorkersCommonInstaller::Install(builder, {"Expedition"});
    ExpeditionGroupInstaller::Install(builder);
}

} // namespace Game
