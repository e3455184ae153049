#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/System.h"

#include <boost/describe.hpp>

#include <optional>

namespace Engine {

class Shader;
class Texture;

/// How things look where the night is lit, compared with their look by day. What is left out stays as it was.
struct LitLook {
    /// Multiplies.
    std::optional<Color> _Color;
    /// Turns the colours by this share of the colour wheel.
    std::optional<float> _Hue;
    /// Both multiply.
    std::optional<float> _Saturation;
    std::optional<float> _Value;
};
BOOST_DESCRIBE_STRUCT(LitLook, (), (_Color, _Hue, _Saturation, _Value))

/// What the world's shader knows of the night. `CityLightMask` and `NightLightZone` share it, and the last to write
/// wins. The `Renderer` makes it.
class NightLights final : public System<NightLights> {
public:
    /// Defined in the shader while it is night.
    static constexpr const char* NightZoneKeyword = "_NIGHT_ZONE_ON";

    bool isOn = false;

    /// White is lit.
    const Texture* maskTexture = nullptr;
    /// Its lower left corner in x and z, and its size. All zero without a mask.
    Vector4 maskWorldRect;
    /// The lowest y that it lights, and how far up from there; 0 for no limit.
    Vector2 maskWorldHeight;

    /// The lit sphere's centre and radius. All zero without one.
    Vector4 zonePosRadius;
    /// The share of the radius over which it fades out.
    float zoneSoftness = 0;

    Color litColor;
    float litHue = 0;
    float litSaturation = 1;
    float litValue = 1;

    /// For a shader in use that has the keyword.
    void SendTo(Shader& shader, int maskUnit) const;
};

namespace LitLookPusher {

/// The night begins, or ends, for the whole scene.
void Enable();
void Disable();

void Push(const std::optional<LitLook>& litLook);

} // namespace LitLookPusher

} // namespace Engine
