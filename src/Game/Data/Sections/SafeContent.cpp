/*
 * Finds the entry of a safe's stage by an exact match, not the nearest lower one.
 */
#include "Game/Data/Sections/SafeContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

const SafeLevelContent* SafeContent::FindSafeLevel(int level) const
{
    return FindEntryOrNull(SafeLevels, level, &SafeLevelContent::Level);
}

} // namespace Game
