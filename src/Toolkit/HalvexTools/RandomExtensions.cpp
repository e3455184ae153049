/*
 * Draws a random number from a range by first listing the numbers that are not excluded.
 */
#include "Toolkit/HalvexTools/RandomExtensions.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Random.h"

#include <algorithm>

namespace HalvexTools {

int RandomExtensions::NextWithExclusion(const std::vector<int>& exclusions, int min, int max)
{
    std::vector<int> candidates;
    // An exclusion outside the range or given twice changes nothing, and a range with min >= max
    // yields no candidates, so it ends in the warning.
    for (int number = min; number < max; ++number)
        if (std::ranges::find(exclusions, number) == exclusions.end())
            candidates.push_back(number);

    if (candidates.empty()) {
        Engine::Log::Warning("No available numbers in the specified range with exclusions.");
        return -1;
    }
    return candidates[Engine::Random::Range(0, static_cast<int>(candidates.size()))];
}

} // namespace HalvexTools
