#pragma once

#include "Game/Base/Prelude.h"

#include <algorithm>
#include <cstdint>
#include <limits>

// For numbers that come from a save, and so may be anything: they stop at the limits of an `int`.

namespace Game {

constexpr int SaturateToInt(int64_t value)
{
    return static_cast<int>(
        std::clamp<int64_t>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

constexpr int SaturatingAdd(int a, int b)
{
    return SaturateToInt(int64_t{a} + b);
}

} // namespace Game
