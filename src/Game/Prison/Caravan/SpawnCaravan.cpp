#include "Game/Prison/Caravan/SpawnCaravan.h"

namespace Game {

void SpawnCaravanCars(BaseDisposable&, const std::vector<CaravanCarConfig>&)
{
    // NOT BUILT YET
}

void SpawnCaravanHubs(BaseDisposable&, const std::vector<CaravanHubConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
