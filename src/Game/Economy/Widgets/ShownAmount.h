#pragma once

#include "Toolkit/HalvexTools/IntExtends.h"

#include <cmath>

namespace Game {

/// The nearest amount below, or above, that `ToFormatNumber` shows as it is, with its one decimal. So a purse never
/// seems to hold what a price asks for when it does not.
inline float RoundForShow(int amount, double (*round)(double))
{
    const double unit = amount >= 1'000'000'000 ? 1e9 : amount >= 1'000'000 ? 1e6 : amount >= 1000 ? 1e3 : 0;
    return static_cast<float>(unit > 0 ? round(amount * 10.0 / unit) * unit / 10 : amount);
}

inline float RoundDownForShow(int amount)
{
    return RoundForShow(amount, [](double tenths) { return std::floor(tenths); });
}

inline float RoundUpForShow(int amount)
{
    return RoundForShow(amount, [](double tenths) { return std::ceil(tenths); });
}

/// What is asked for, wherever that is shown: "5.5K" for 5,410. So it never reads lower than it is.
inline std::string PriceText(int amount)
{
    return HalvexTools::IntExtends::ToFormatNumber(RoundUpForShow(amount));
}

} // namespace Game
