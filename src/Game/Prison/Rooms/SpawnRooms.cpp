/*
 * Turns lists of config records into entities tied to an owner. Keeping this here lets callers
 * include a header with forward declarations only, without the entity classes.
 */
#include "Game/Prison/Rooms/SpawnRooms.h"

#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"
#include "Game/Prison/Rooms/Office/OfficeRoomEntity.h"
#include "Game/Prison/Rooms/Supply/SupplyRoomEntity.h"
#include "Game/Prison/Rooms/Supply/TrashBoxEntity.h"
#include "Game/World/Levels/SpawnAll.h"

namespace Game {

void SpawnNeedsRooms(BaseDisposable& owner, const std::vector<NeedsRoomConfig>& configs)
{
    SpawnAll<NeedsRoomEntity>(owner, configs);
}

void SpawnOfficeRooms(BaseDisposable& owner, const std::vector<OfficeRoomConfig>& configs)
{
    SpawnAll<OfficeRoomEntity>(owner, configs);
}

void SpawnSupplyRooms(BaseDisposable& owner, const std::vector<SupplyRoomConfig>& configs)
{
    SpawnAll<SupplyRoomEntity>(owner, configs);
}

void SpawnTrashBoxes(BaseDisposable& owner, const std::vector<TrashBoxConfig>& configs)
{
    // Trash boxes are made directly instead of through `SpawnAll`, and handed to the owner one by
    // one. An empty list adds nothing.
    for (const TrashBoxConfig& config : configs)
        owner.AddDisposable(Make<TrashBoxEntity>(config));
}

} // namespace Game
