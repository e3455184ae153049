/*
 * Builds the state service of each crew that the mode supports, from the save, the crew's content
 * and its offer. A type that is unknown or has no offer stops construction with an exception.
 * FixState is a separate step after construction, which lets each service take up its saved tries.
 * Lookups scan the short list by type.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"

#include "Engine/Core/Owned.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/GroupWorkersScopeConfig.h"

namespace Game {

namespace {

// The list mixes kinds of offers, so the cast skips those that are not for crews. The first match
// wins. The result refers into `offers`, which must therefore outlive the services.
const GroupWorkersOfferConfig& OfferOf(const std::string& groupType, const OffersContent& offers)
{
    for (const auto& offer : offers.Offers) {
        const auto* ofCrew = dynamic_cast<const GroupWorkersOfferConfig*>(offer.get());
        if (ofCrew && ofCrew->GroupWorkerId == groupType)
            return *ofCrew;
    }
    throw std::out_of_range("No offer has the GroupWorkerId '" + groupType + "'");
}

} // namespace

GroupWorkersServiceLocator::GroupWorkersServiceLocator(const GroupWorkersScopeConfig& config, GlobalSaveService& saves,
                                                       const WorkersContent& workers, const OffersContent& offers)
{
    for (const std::string& type : config.SupportedGroups) {
        // Checked before the content is read, so an unknown type is refused even if the content
        // has an entry for it.
        if (type != GroupWorkerIds::Expedition && type != GroupWorkerIds::Cleaner)
            throw std::out_of_range("groupType: the game has no crew '" + type + "'");
        const GroupWorkersContent& content = GetEntry(workers.GroupWorkers, type, "Workers.GroupWorkers");
        _services.emplace_back(AddDisposable(Make<GroupWorkersService>(type, saves, content, OfferOf(type, offers))));
    }
}

void GroupWorkersServiceLocator::FixState()
{
    for (const auto& service : _services)
        service->FixState();
}

GroupWorkersService& GroupWorkersServiceLocator::Resolve(std::string_view groupType) const
{
    if (GroupWorkersService* service = TryResolve(groupType))
        return *service;
    throw std::out_of_range("This mode has no crew '" + std::string(groupType) + "'");
}

// Gives null for a crew that the mode lacks, where Resolve throws. The pointer is borrowed; the
// locator keeps ownership.
GroupWorkersService* GroupWorkersServiceLocator::TryResolve(std::string_view groupType) const
{
    for (const auto& service : _services)
        if (service->GroupType() == groupType)
            return service.Get();
    return nullptr;
}

} // namespace Game
