#include "Game/Prison/Expeditions/SpawnExpeditions.h"

#include "Game/Data/Map/ExpeditionCarConfig.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnExpeditionCars(BaseDisposable& owner, const std::vector<ExpeditionCarConfig>& configs)
{
    SpawnAll<ExpeditionCarEntity>(owner, configs);
}

void SpawnExpeditionWorkersBoxes(BaseDisposable&, const std::vector<ExpeditionWorkersBoxConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
