#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

struct NeedsRoomConfig;
struct OfficeRoomConfig;
struct SupplyRoomConfig;
struct TrashBoxConfig;

// What a zone calls for its lists of these records. The entities end with `owner`.

void SpawnNeedsRooms(BaseDisposable& owner, const std::vector<NeedsRoomConfig>& configs);
void SpawnOfficeRooms(BaseDisposable& owner, const std::vector<OfficeRoomConfig>& configs);
void SpawnSupplyRooms(BaseDisposable& owner, const std::vector<SupplyRoomConfig>& configs);
void SpawnTrashBoxes(BaseDisposable& owner, const std::vector<TrashBoxConfig>& configs);

} // namespace Game
