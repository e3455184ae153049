#include "Game/Prison/Production/SpawnProduction.h"

#include "Game/Prison/Production/ProductionRoomEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnProductionRooms(BaseDisposable& owner, const std::vector<ProductionRoomConfig>& configs)
{
    SpawnAll<ProductionRoomEntity>(owner, configs);
}

void SpawnProductionStations(BaseDisposable& owner, const std::vector<ProductionStationConfig>& configs)
{
    SpawnAll<ProductionStationEntity>(owner, configs);
}

void SpawnMines(BaseDisposable&, const std::vector<MineConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
