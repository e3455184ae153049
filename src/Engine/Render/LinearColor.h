#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

/// A colour as light, which can be added and multiplied. Models keep theirs so.
inline Vector3 ToLinear(Color color)
{
    const auto channel = [](float value) {
        return value < 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
    };
    return {channel(color.r), channel(color.g), channel(color.b)};
}

/// From channels between 0 and 1.
inline glm::u8vec4 ToBytes(Vector4 channels)
{
    return glm::clamp(channels, 0.f, 1.f) * 255.f + 0.5f;
}

} // namespace Engine
