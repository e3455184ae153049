#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Rounding.h"
#include "Game/Base/Prelude.h"

#include <fmt/format.h>
#include <string>

namespace Game {

/// "FF1D1D", for the colour tags of a text.
inline std::string ToHexRgb(Color color)
{
    const auto byte = [](float share) { return RoundToInt(Clamp01(share) * 255); };
    return fmt::format("{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b));
}

} // namespace Game
