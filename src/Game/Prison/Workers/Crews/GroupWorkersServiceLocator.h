#pragma once

#include "Game/Base/ILevelStateFixer.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"

namespace Game {

struct GroupWorkersScopeConfig;
struct OffersContent;

/// Keeps one service for each crew of the mode.
class GroupWorkersServiceLocator final : public BaseDisposable, public ILevelStateFixer {
public:
    /// Throws for a crew that the game does not know, or that lacks its content or its offer.
    GroupWorkersServiceLocator(const GroupWorkersScopeConfig& config, GlobalSaveService& saves,
                               const WorkersContent& workers, const OffersContent& offers);

    void FixState() override;

    /// For a crew that this mode lacks, the first throws and the second gives null.
    GroupWorkersService& Resolve(std::string_view groupType) const;
    GroupWorkersService* TryResolve(std::string_view groupType) const;

private:
    std::vector<Ref<GroupWorkersService>> _services;
};

} // namespace Game
