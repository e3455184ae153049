/*
 * Turns a satisfaction value into a level by the bounds in the content.
 */
#include "Game/Prisoners/PrisonersEngineContent.h"

namespace Game {

SatisfactionLevel PrisonersEngineContent::GetSatisfactionLevel(float satisfaction) const
{
    SatisfactionLevel level = SatisfactionLevel::Good;
    // There is no early exit, so the last matching entry wins and the order of the list counts.
    // With bounds 70 and 30 in that order, 50 takes the first entry's level, 20 the second's, and
    // 90 stays `Good`.
    for (const SatisfactionLevelInfo& info : SatisfactionLevels)
        if (satisfaction <= static_cast<float>(info.Level))
            level = info.SatisfactionLevel;
    return level;
}

} // namespace Game
