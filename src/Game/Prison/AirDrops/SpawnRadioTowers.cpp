#include "Game/Prison/AirDrops/SpawnRadioTowers.h"

namespace Game {

void SpawnRadioTowers(BaseDisposable&, const std::vector<RadioTowerConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
