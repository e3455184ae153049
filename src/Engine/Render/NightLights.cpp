/*
 * Carries the settings of the night to the shader, and lets the components change them without
 * knowing the renderer. The settings last from frame to frame until something writes over them.
 */
#include "Engine/Render/NightLights.h"

#include "Engine/Render/Shader.h"
#include "Engine/Render/Texture.h"

namespace Engine {

void NightLights::SendTo(Shader& shader, int maskUnit) const
{
    (maskTexture ? *maskTexture : Texture::White()).Bind(maskUnit);
    // A sampler takes the number of the texture unit, not the texture, which was bound to that
    // unit just before.
    shader.Set("_LightMaskTex", maskUnit);
    shader.Set("_LightMaskWorldRect", maskWorldRect);
    shader.Set("_LightMaskWorldHeight", maskWorldHeight);
    shader.Set("_LightZonePosRadius", zonePosRadius);
    shader.Set("_LightZoneSoftness", zoneSoftness);
    shader.Set("_LZ_Color", Vector3(litColor.r, litColor.g, litColor.b));
    shader.Set("_LZ_Hue", litHue);
    shader.Set("_LZ_Saturation", litSaturation);
    shader.Set("_LZ_Value", litValue);
}

void LitLookPusher::Enable()
{
    NightLights::Current().isOn = true;
}

void LitLookPusher::Disable()
{
    NightLights::Current().isOn = false;
}

// What is left out keeps the value of the last push, not the default: after an orange colour, a
// look with nothing but a hue is still orange.
void LitLookPusher::Push(const std::optional<LitLook>& litLook)
{
    if (!litLook)
        return;
    NightLights& night = NightLights::Current();
    night.litColor = litLook->_Color.value_or(night.litColor);
    night.litHue = litLook->_Hue.value_or(night.litHue);
    night.litSaturation = litLook->_Saturation.value_or(night.litSaturation);
    night.litValue = litLook->_Value.value_or(night.litValue);
}

} // namespace Engine
