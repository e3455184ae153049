/*
 * Rounds as a double first, then converts through one saturating cast.
 */
#include "Engine/Core/Rounding.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace Engine {
namespace {

int ToInt(double whole)
{
    // Casting a double that is out of range is undefined, hence the clamp; NaN would pass through
    // that.
    return std::isnan(whole) ? 0 : static_cast<int>(std::clamp<double>(whole, INT_MIN, INT_MAX));
}

} // namespace

int RoundToInt(double value)
{
    return ToInt(std::nearbyint(value));
}

int FloorToInt(double value)
{
    return ToInt(std::floor(value));
}

int CeilToInt(double value)
{
    return ToInt(std::ceil(value));
}

} // namespace Engine
