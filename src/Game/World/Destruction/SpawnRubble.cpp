#include "Game/World/Destruction/SpawnRubble.h"

namespace Game {

void SpawnPathBlockers(BaseDisposable&, const std::vector<PathBlockerConfig>&)
{
    // NOT BUILT YET
}

std::vector<Ref<DestructibleObjectEntity>> SpawnDestructibleObjects(BaseDisposable&,
                                                                    const std::vector<DestructibleObjectConfig>&)
{
    // NOT BUILT YET
    return {};
}

} // namespace Game
