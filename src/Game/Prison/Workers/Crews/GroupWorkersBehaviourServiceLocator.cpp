/*
 * Builds one behaviour service for each crew type in the scope config, pairing that crew's state
 * with the environment that names the same type. The constructor only creates the services;
 * StartLevel has to be called later and starts them in config order.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourServiceLocator.h"

#include "Engine/Container/Container.h"
#include "Game/Prison/Workers/Crews/GroupWorkersScopeConfig.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"

namespace Game {

GroupWorkersBehaviourServiceLocator::GroupWorkersBehaviourServiceLocator(const GroupWorkersScopeConfig& config,
                                                                         const GroupWorkersServiceLocator& crews,
                                                                         Container& scope)
{
    const auto environments = scope.ResolveAll<IGroupWorkerEnvironment>();
    for (const std::string& type : config.SupportedGroups) {
        // The first match wins, so a second environment with the same type would be ignored.
        const auto environment = std::ranges::find(environments, type, &IGroupWorkerEnvironment::GroupType);
        if (environment == environments.end())
            throw std::out_of_range("No IGroupWorkerEnvironment is registered for the crew '" + type + "'");
        // The service keeps a reference to the environment itself, not to the local list, so that
        // object must outlive the service.
        _services.emplace_back(AddDisposable(Make<GroupWorkersBehaviourService>(crews.Resolve(type), **environment)));
    }
}

void GroupWorkersBehaviourServiceLocator::StartLevel()
{
    for (const auto& service : _services)
        service->StartLevel();
}

GroupWorkersBehaviourService& GroupWorkersBehaviourServiceLocator::Resolve(std::string_view groupType) const
{
    for (const auto& service : _services)
        if (service->GroupType() == groupType)
            return *service;
    throw std::out_of_range("This mode has no crew '" + std::string(groupType) + "'");
}

} // namespace Game
