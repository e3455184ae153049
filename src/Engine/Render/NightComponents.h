#pragma once

#include "Engine/Render/ContentNames.h"
#include "Engine/Render/NightLights.h"
#include "Engine/Scene/Component.h"

namespace Engine {

/// Marks a pool of light for whoever makes the picture of a `CityLightMask`. It lights nothing itself.
class CityLight final : public Component {
public:
    float Radius() const { return _radius; }
    /// In its middle, from 0 to 1.
    float Intensity() const { return _intensity; }
    /// The share of the radius over which it fades out.
    float Softness() const { return _softness; }
    /// Of what it lights, around the marker. 0 for no limit.
    float Height() const { return _height; }

private:
    float _radius = 3;
    float _intensity = 1;
    float _softness = 0.6f;
    float _height = 4;
    BOOST_DESCRIBE_CLASS(CityLight, (Component), (), (), (_radius, _intensity, _softness, _height))
};

/// Makes it night, but for what is white in a grey picture that lies on the ground around its object, north up. Where
/// that lies is read when it is enabled.
class CityLightMask final : public Component {
public:
    const Texture* MaskTexture() const { return _maskTexture; }
    Vector2 WorldSize() const { return _worldSize; }
    /// The pixels along a side that the picture should be made with.
    int Resolution() const { return _resolution; }

    /// See `NightLights` for these two.
    Vector4 GetWorldRect() const;
    void SetWorldHeight(Vector2 worldHeight) { _worldHeight = worldHeight; }

    /// It must outlive the renderer, as those of the content do. Without one, it is day.
    void SetBakedTexture(const Texture* texture);

private:
    void OnEnabled() override { Push(); }
    void OnDisabled() override;
    void Push() const;

    std::optional<LitLook> _litLook;
    const Texture* _maskTexture = nullptr;
    Vector2 _worldSize{100};
    int _resolution = 1024;
    Vector2 _worldHeight;
    BOOST_DESCRIBE_CLASS(CityLightMask, (Component), (), (),
                         (_litLook, _maskTexture, _worldSize, _resolution, _worldHeight))
};

/// Makes it night, but for a sphere around its object.
class NightLightZone final : public Component {
    void OnEnabled() override;
    void OnDisabled() override;
    void Push() const;

    std::optional<LitLook> _litLook;
    float _radius = 5;
    float _softness = 0.5f;
    BOOST_DESCRIBE_CLASS(NightLightZone, (Component), (), (), (_litLook, _radius, _softness))

    Owned<BaseDisposable> _pushing{*this};
};

/// The models that are on its object when it is enabled look as by day: signs, lamps, what must be found in the dark.
class NightZoneExclude final : public Component {
public:
    /// See `Visual::IgnoreNightZone`.
    void Apply(float value) const;

private:
    void OnEnabled() override { Apply(1); }
    void OnDisabled() override { Apply(0); }

    /// Also all those below it, active or not.
    bool _includeChildren = true;
    BOOST_DESCRIBE_CLASS(NightZoneExclude, (Component), (), (), (_includeChildren))
};

} // namespace Engine
