/*
 * Turns a satisfaction value into a level, and a level into its icon and colours.
 */
#include "Game/Data/Sections/PrisonersEngineContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

SatisfactionLevel PrisonersEngineContent::GetSatisfactionLevel(float satisfaction) const
{
    SatisfactionLevel level = SatisfactionLevel::Good;
    // The last match wins, hence the falling order of bounds. With 100, 60 and 30, a value of 50
    // matches 100 and 60 and gets the level of 60. Above all bounds it stays `Good`.
    for (const SatisfactionLevelInfo& info : SatisfactionLevels)
        if (satisfaction <= static_cast<float>(info.Level))
            level = info.SatisfactionLevel;
    return level;
}

const PrisonersEngineContent::SatisfactionLevelInfo& PrisonersEngineContent::GetLevelInfo(SatisfactionLevel level) const
{
    return GetEntry(SatisfactionLevels, level, &SatisfactionLevelInfo::SatisfactionLevel,
                    "PrisonersEngineContent.SatisfactionLevels");
}

} // namespace Game
