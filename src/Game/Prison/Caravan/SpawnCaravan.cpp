#include "Game/Prison/Caravan/SpawnCaravan.h"

#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnCaravanCars(BaseDisposable& owner, const std::vector<CaravanCarConfig>& configs)
{
    SpawnAll<CaravanCarEntity>(owner, configs);
}

void SpawnCaravanHubs(BaseDisposable& owner, const std::vector<CaravanHubConfig>& configs)
{
    SpawnAll<CaravanHubEntity>(owner, configs);
}

} // namespace Game
