/*
 * Finds the content of a needs room by its type, leaving the search to the shared lookup.
 */
#include "Game/Rooms/NeedsRoomsContent.h"

#include "Game/Content/Lookup.h"

namespace Game {

const NeedsRoomContent& NeedsRoomsContent::GetNeedsRoomByType(NeedsRoomType type) const
{
    // Entries are matched by their `Type` field. The result is a reference, so callers have no
    // null to test for.
    return GetEntry(NeedsRooms, type, &NeedsRoomContent::Type, "NeedsRooms.NeedsRooms");
}

} // namespace Game
