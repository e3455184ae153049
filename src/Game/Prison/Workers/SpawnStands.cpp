/*
 * Makes one stand entity for each record, in list order; an empty list adds nothing to the owner.
 */
#include "Game/Prison/Workers/SpawnStands.h"

#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"

namespace Game {

void SpawnGroupWorkersStands(BaseDisposable& owner, const std::vector<GroupWorkersStandConfig>& configs)
{
    for (const GroupWorkersStandConfig& config : configs)
        owner.AddDisposable(Spawn<GroupWorkersStandEntity>(config));
}

} // namespace Game
