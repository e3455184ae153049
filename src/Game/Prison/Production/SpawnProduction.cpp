#include "Game/Prison/Production/SpawnProduction.h"

namespace Game {

void SpawnProductionRooms(BaseDisposable&, const std::vector<ProductionRoomConfig>&)
{
    // NOT BUILT YET
}

void SpawnProductionStations(BaseDisposable&, const std::vector<ProductionStationConfig>&)
{
    // NOT BUILT YET
}

void SpawnMines(BaseDisposable&, const std::vector<MineConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
