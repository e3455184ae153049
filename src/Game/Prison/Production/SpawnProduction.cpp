/*
 * Hands a zone's three config lists to SpawnAll, each with its entity type. The bodies sit here so
 * that a caller of the header needs only forward declarations, while the templates see the full
 * entity types.
 */
#include "Game/Prison/Production/SpawnProduction.h"

#include "Game/Prison/Production/Mine/MineEntity.h"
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

void SpawnMines(BaseDisposable& owner, const std::vector<MineConfig>& configs)
{
    SpawnAll<MineEntity>(owner, configs);
}

} // namespace Game
