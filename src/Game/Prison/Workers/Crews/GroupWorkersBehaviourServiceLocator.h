#pragma once

#include "Game/Base/ILevelStarter.h"
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourService.h"

namespace Game {

class GroupWorkersServiceLocator;
struct GroupWorkersScopeConfig;

/// Sets each crew of the mode to work.
class GroupWorkersBehaviourServiceLocator final : public BaseDisposable, public ILevelStarter {
public:
    /// Throws for a crew that has registered no environment with the scope.
    GroupWorkersBehaviourServiceLocator(const GroupWorkersScopeConfig& config, const GroupWorkersServiceLocator& crews,
                                        Container& scope);

    void StartLevel() override;

    /// Throws for a crew that this mode lacks.
    GroupWorkersBehaviourService& Resolve(std::string_view groupType) const;

private:
    std::vector<Ref<GroupWorkersBehaviourService>> _services;
};

} // namespace Game
