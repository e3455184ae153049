/*
 * Registers the group workers in two parts: the common installer takes the names of the supported
 * groups and adds the shared services, and one installer per group adds what that group needs. A
 * scope calls the first once and then the installers that match its names.
 */
#include "Game/Modes/GroupWorkersInstallers.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Expeditions/ExpeditionWorkerEnvironment.h"
#include "Game/Workers/CleanerWorkerEnvironment.h"
#include "Game/Workers/CleaningPointClaimService.h"
#include "Game/Workers/GroupWorkersBehaviourServiceLocator.h"
#include "Game/Workers/GroupWorkersOfferService.h"
#include "Game/Workers/GroupWorkersScopeConfig.h"
#include "Game/Workers/GroupWorkersServiceLocator.h"

namespace Game {

void GroupWorkersCommonInstaller::Install(ContainerBuilder& builder, std::vector<std::string> supportedGroups)
{
    // The list is moved into the shared config, so supportedGroups must not be read after this
    // line.
    builder.Instance(std::make_shared<GroupWorkersScopeConfig>(GroupWorkersScopeConfig{std::move(supportedGroups)}));
    builder.Singleton<GroupWorkersServiceLocator, ILevelStateFixer>();
    builder.Singleton<GroupWorkersOfferService>();
    builder.Singleton<GroupWorkersBehaviourServiceLocator, ILevelStarter>();
}

void ExpeditionGroupInstaller::Install(ContainerBuilder& builder)
{
    builder.Singleton<ExpeditionWorkerEnvironment>();
}

void CleanerGroupInstaller::Install(ContainerBuilder& builder)
{
    builder.Singleton<CleaningPointClaimService>();
    builder.Singleton<CleanerWorkerEnvironment>();
}

} // namespace Game
