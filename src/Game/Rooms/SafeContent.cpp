/*
 * Looks up an entry of SafeLevels by its Level; null without a match.
 */
#include "Game/Rooms/SafeContent.h"

#include "Game/Content/Lookup.h"

namespace Game {

const SafeLevelContent* SafeContent::FindSafeLevel(int level) const
{
    return FindEntryOrNull(SafeLevels, level, &SafeLevelContent::Level);
}

} // namespace Game
