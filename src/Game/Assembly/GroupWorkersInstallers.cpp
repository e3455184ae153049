#include "Game/Assembly/GroupWorkersInstallers.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Prison/Expeditions/ExpeditionWorkerEnvironment.h"
#include "Game/Prison/Workers/CleanerWorkerEnvironment.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Workers/GroupWorkersBehaviourServiceLocator.h"
#include "Game/Prison/Workers/GroupWorkersOfferService.h"
#include "Game/Prison/Workers/GroupWorkersScopeConfig.h"
#include "Game/Prison/Workers/GroupWorkersServiceLocator.h"

namespace Game {

void GroupWorkersCommonInstaller::Install(ContainerBuilder& builder, std::vector<std::string> supportedGroups)
{
    builder.Instance(std::make_shared<GroupWorkersScopeConfig>(GroupWorkersScopeConfig{std::move(supportedGroups)}));
    builder.Singleton<GroupWorkersServiceLocator, ICrewsForHire>();
    builder.Singleton<GroupWorkersOfferService>();
    builder.Singleton<GroupWorkersBehaviourServiceLocator>();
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
