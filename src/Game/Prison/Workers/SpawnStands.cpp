#include "Game/Prison/Workers/SpawnStands.h"

namespace Game {

void SpawnGroupWorkersStands(BaseDisposable&, const std::vector<GroupWorkersStandConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
