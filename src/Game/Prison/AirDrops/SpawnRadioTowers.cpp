/*
 * Creates one RadioTowerEntity for each config by handing the list to the shared SpawnAll.
 */
#include "Game/Prison/AirDrops/SpawnRadioTowers.h"

#include "Game/Prison/AirDrops/RadioTowerEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnRadioTowers(BaseDisposable& owner, const std::vector<RadioTowerConfig>& configs)
{
    SpawnAll<RadioTowerEntity>(owner, configs);
}

} // namespace Game
