#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct MineConfig;
struct ProductionRoomConfig;
struct ProductionStationConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnProductionRooms(BaseDisposable& owner, const std::vector<ProductionRoomConfig>& configs);
void SpawnProductionStations(BaseDisposable& owner, const std::vector<ProductionStationConfig>& configs);
void SpawnMines(BaseDisposable& owner, const std::vector<MineConfig>& configs);

} // namespace Game
