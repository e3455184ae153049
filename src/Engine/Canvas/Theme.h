#pragma once

#include "Engine/Core/Math.h"

#include <string_view>

namespace Engine {

struct TextStyle {
    float size = 0;
    Color color;
    /// Its width at that size.
    float outline = 0;
    Color outlineColor;
};

/// The colours, text styles and sprite borders of sprites/ui/sprites.json. An unknown name throws.
namespace Theme {

/// By its name, "ink", or as "RRGGBB" or "RRGGBBAA", with or without a "#".
Color ColorOf(std::string_view nameOrDigits);

const TextStyle& StyleOf(std::string_view name);

/// Left, top, right, bottom. Zero for a sprite that is not listed with a border.
Vector4 BorderOf(std::string_view spritePath);

} // namespace Theme

} // namespace Engine
