/*
 * Passes the level's car and workers' box configs, with their owner, to the shared SpawnAll
 * template; the entity types are named only here, so callers need not include their headers.
 */
#include "Game/Prison/Expeditions/SpawnExpeditions.h"

#include "Game/Data/Map/ExpeditionCarConfig.h"
#include "Game/Data/Map/ExpeditionWorkersBoxConfig.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnExpeditionCars(BaseDisposable& owner, const std::vector<ExpeditionCarConfig>& configs)
{
    SpawnAll<ExpeditionCarEntity>(owner, configs);
}

void SpawnExpeditionWorkersBoxes(BaseDisposable& owner, const std::vector<ExpeditionWorkersBoxConfig>& configs)
{
    SpawnAll<ExpeditionWorkersBoxEntity>(owner, configs);
}

} // namespace Game
