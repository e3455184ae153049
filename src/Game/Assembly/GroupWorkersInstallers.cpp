/*
 * Registers the services for workers hired in groups: the common installer adds the locators, the
 * offers and the list of group names, and one installer for each group adds what that group needs.
 * LevelScope calls the common one first, then both groups.
 */
#include "Game/Assembly/GroupWorkersInstallers.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerEnvironment.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"
#include "Game/Prison/Workers/Cleaners/CleanerWorkerEnvironment.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourServiceLocator.h"
#include "Game/Prison/Workers/Crews/GroupWorkersScopeConfig.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferService.h"

namespace Game {

void GroupWorkersCommonInstaller::Install(ContainerBuilder& builder, std::vector<std::string> supportedGroups)
{
    // The list is taken by value and moved into the config, so supportedGroups must not be read
    // after this line.
    builder.Instance(std::make_shared<GroupWorkersScopeConfig>(GroupWorkersScopeConfig{std::move(supportedGroups)}));
    builder.Singleton<GroupWorkersServiceLocator>();
    builder.Singleton<GroupWorkersOfferService>();
    builder.Singleton<GroupWorkersBehaviourServiceLocator>();
}

void ExpeditionGroupInstaller::Install(ContainerBuilder& builder)
{
    builder.Singleton<ExpeditionWorkersBoxSaveService>();
    // The cleaners register an environment under this same interface, so a scope with both groups
    // holds two registrations of it.
    builder.Singleton<ExpeditionWorkerEnvironment, IGroupWorkerEnvironment>();
}

void CleanerGroupInstaller::Install(ContainerBuilder& builder)
{
    builder.Singleton<CleaningPointClaimService>();
    builder.Singleton<CleanerWorkerEnvironment, IGroupWorkerEnvironment>();
}

} // namespace Game
