#include "Game/Prison/Rooms/SpawnRooms.h"

namespace Game {

void SpawnNeedsRooms(BaseDisposable&, const std::vector<NeedsRoomConfig>&)
{
    // NOT BUILT YET
}

void SpawnOfficeRooms(BaseDisposable&, const std::vector<OfficeRoomConfig>&)
{
    // NOT BUILT YET
}

void SpawnSupplyRooms(BaseDisposable&, const std::vector<SupplyRoomConfig>&)
{
    // NOT BUILT YET
}

void SpawnTrashBoxes(BaseDisposable&, const std::vector<TrashBoxConfig>&)
{
    // NOT BUILT YET
}

} // namespace Game
