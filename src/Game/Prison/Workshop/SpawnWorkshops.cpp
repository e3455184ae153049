#include "Game/Prison/Workshop/SpawnWorkshops.h"

namespace Game {

void SpawnWorkshops(BaseDisposable&, const std::vector<WorkshopConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
