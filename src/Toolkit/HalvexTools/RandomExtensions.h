#pragma once

#include <vector>

namespace HalvexTools::RandomExtensions {

/// One of the numbers from `min` to just below `max` that are not excluded. If there is none: a warning, and -1.
int NextWithExclusion(const std::vector<int>& exclusions, int min, int max);

} // namespace HalvexTools::RandomExtensions
