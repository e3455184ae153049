/*
 * Fills the container of an expedition with the registrations shared by the modes and those of its
 * own. Some services are also registered under a general type, so shared code can ask for
 * SceneSaveService, ModeEntry or IGasProvider and receive the expedition's version. The workers'
 * installers come last and use the same builder.
 */
#include "Game/Assembly/ModeScopes.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/ExpeditionEntry.h"
#include "Game/Assembly/GroupWorkersInstallers.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionApproachPointCalculator.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersTargetService.h"
#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Prison/Expeditions/ExpeditionCounters.h"
#include "Game/Prison/Expeditions/ExpeditionRewardsController.h"
#include "Game/Prison/Tools/BoosterHudPresenters.h"
#include "Game/Prison/Tools/FlamethrowerDynamicBoosterService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/Story/Tutorial/ExpeditionTutorialsService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FlamethrowerGasAmountTooltipPresenter.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"

namespace Game {

void ExpeditionScope::Configure(ContainerBuilder& builder)
{
    // Goes in ahead of the shared registrations, unlike the rest. It is needed under both types:
    // ExpeditionEntry takes the concrete class in its constructor, while other code can use the
    // general one.
    builder.Singleton<ExpeditionSceneSaveService, SceneSaveService>();

    BaseModeScope::Configure(builder);

    builder.Singleton<ExpeditionEntry, ModeEntry>();
    builder.Singleton<ExpeditionRewardsController>();
    builder.Singleton<DestructibleObjectsTrackerService>();
    // Code that only needs gas can depend on the interface and stay unaware of the expedition.
    builder.Singleton<ExpeditionGasService, IGasProvider>();
    builder.Singleton<ExpeditionApproachPointCalculator>();
    builder.Singleton<ExpeditionWorkersTargetService>();
    builder.Singleton<FlamethrowerGasAmountTooltipPresenter>();
    builder.Singleton<FlamethrowerDynamicBoosterService>();
    builder.Singleton<FlamethrowerBoosterHudPresenter>();
    builder.Singleton<ExpeditionAnalyticsService>();
    builder.Singleton<ExpeditionTimeSpentService>();
    builder.Singleton<ExpeditionBoosterTrackingService>();
    builder.Singleton<ExpeditionChestDestroyedService>();
    builder.Singleton<ExpeditionTutorialsService>();
    // The workers are installed in two parts: the common installer is told which group it serves,
    // and the next one adds what belongs to expeditions.
    GroupWorkersCommonInstaller::Install(builder, {"Expedition"});
    ExpeditionGroupInstaller::Install(builder);
}

} // namespace Game
