/*
 * Turns the settings of the night components into the shared state of `NightLights`. The mask
 * writes when it is enabled or given a picture, the zone once a frame, so that it follows its
 * object. Both use the same switch: disabling one ends the night until the other pushes again. The
 * excluder leaves that state alone and marks the visuals instead.
 */
#include "Engine/Render/NightComponents.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Render/Visual.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

Vector4 CityLightMask::GetWorldRect() const
{
    // With a size of 100 around x 10 and z 0, the corner is at -40, -50.
    const Vector3 middle = Object().Position();
    return {Vector2(middle.x, middle.z) - _worldSize / 2.f, _worldSize};
}

void CityLightMask::SetBakedTexture(const Texture* texture)
{
    _maskTexture = texture;
    Push();
}

void CityLightMask::Push() const
{
    NightLights& night = NightLights::Current();
    if (!_maskTexture) {
        night.maskWorldRect = {};
        return LitLookPusher::Disable();
    }
    night.maskTexture = _maskTexture;
    night.maskWorldRect = GetWorldRect();
    night.maskWorldHeight = _worldHeight;
    LitLookPusher::Push(_litLook);
    LitLookPusher::Enable();
}

// The renderer may have gone first, here and below.
void CityLightMask::OnDisabled()
{
    if (NightLights* night = NightLights::CurrentOrNull()) {
        night->maskWorldRect = {};
        LitLookPusher::Disable();
    }
}

void NightLightZone::OnEnabled()
{
    _pushing = Make<BaseDisposable>();
    // After the late updates, so that the object's movement in this frame is already in. Resetting
    // `_pushing` ends the subscription.
    FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*_pushing, [this] { Push(); });
}

void NightLightZone::OnDisabled()
{
    _pushing.Reset();
    if (NightLights* night = NightLights::CurrentOrNull()) {
        night->zonePosRadius = {};
        LitLookPusher::Disable();
    }
}

void NightLightZone::Push() const
{
    NightLights& night = NightLights::Current();
    night.zonePosRadius = {Object().Position(), _radius};
    night.zoneSoftness = _softness;
    LitLookPusher::Push(_litLook);
    LitLookPusher::Enable();
}

void NightZoneExclude::Apply(float value) const
{
    // The visuals are looked up at each call, so one that is added between two calls keeps its own
    // value.
    const SceneObject& object = Object();
    for (Visual* visual : _includeChildren ? object.GetComponentsInChildren<Visual>(Search::IncludeInactive)
                                           : object.GetComponents<Visual>())
        visual->SetIgnoreNightZone(value);
}

} // namespace Engine
