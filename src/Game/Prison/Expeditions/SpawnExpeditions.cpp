#include "Game/Prison/Expeditions/SpawnExpeditions.h"

namespace Game {

void SpawnExpeditionCars(BaseDisposable&, const std::vector<ExpeditionCarConfig>&)
{
    // NOT BUILT YET
}

void SpawnExpeditionWorkersBoxes(BaseDisposable&, const std::vector<ExpeditionWorkersBoxConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
