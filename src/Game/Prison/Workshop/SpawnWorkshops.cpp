#include "Game/Prison/Workshop/SpawnWorkshops.h"

#include "Game/Prison/Workshop/WorkshopEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnWorkshops(BaseDisposable& owner, const std::vector<WorkshopConfig>& configs)
{
    SpawnAll<WorkshopEntity>(owner, configs);
}

} // namespace Game
