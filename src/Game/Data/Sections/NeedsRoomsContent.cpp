/*
 * Finds a needs room's record by type; an unlisted type throws, naming the list.
 */
#include "Game/Data/Sections/NeedsRoomsContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

const NeedsRoomContent& NeedsRoomsContent::GetNeedsRoomByType(NeedsRoomType type) const
{
    return GetEntry(NeedsRooms, type, &NeedsRoomContent::Type, "NeedsRooms.NeedsRooms");
}

} // namespace Game
