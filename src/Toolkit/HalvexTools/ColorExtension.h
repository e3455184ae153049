/*
 * Builds a colour from one new channel and the other three of the given colour. The new value is
 * passed on as it is, with no range check or clamping here.
 */
#pragma once

#include "Engine/Core/Math.h"

/// Each gives a changed copy.
namespace HalvexTools::ColorExtension {

[[nodiscard]] inline Engine::Color SetR(Engine::Color color, float r)
{
    return {r, color.g, color.b, color.a};
}

[[nodiscard]] inline Engine::Color SetG(Engine::Color color, float g)
{
    return {color.r, g, color.b, color.a};
}

[[nodiscard]] inline Engine::Color SetB(Engine::Color color, float b)
{
    return {color.r, color.g, b, color.a};
}

[[nodiscard]] inline Engine::Color SetA(Engine::Color color, float a)
{
    return {color.r, color.g, color.b, a};
}

} // namespace HalvexTools::ColorExtension
