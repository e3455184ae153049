#pragma once

#include "Engine/Core/Math.h"

#include <optional>
#include <string_view>

namespace Engine {

/// From "RRGGBB" or "RRGGBBAA", with or without a "#".
std::optional<Color> ColorFromDigits(std::string_view digits);

} // namespace Engine
