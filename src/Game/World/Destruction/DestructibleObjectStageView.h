#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Render/ModelView.h"
#include "Game/Base/Prelude.h"

namespace Game {

struct DestructibleContent;
struct DestructibleObjectAnimationPreset;

/// One stage of a piece of rubble: its model, which flashes and jolts under a hammer and chars and fades in a flame.
class DestructibleObjectStageView final : public Component {
public:
    /// Throws if the content has no preset for its `_animationObjectType`.
    void BuildView(const DestructibleContent& content);

    SceneObject& VfxRoot() const { return _vfxRoot ? *_vfxRoot : _stageRenderer->Object(); }

    // Each of these takes the place of the one that runs, and leaves the model at rest.
    void PlayDamageFeedback();
    void PlayNegativeFeedback();
    void PlayShowEffect();

    /// The model fades toward this share of its health, or with `force` is there at once. It never comes back.
    void UpdateDissolveProgress(float progress, bool force);

private:
    Sequence BeginFeedback();
    Tween Jolt();
    Tween Impact(float from, float to, float seconds);
    Tween DamageColor(Color from, Color to, float seconds);
    void SetPose(float share);
    void Paint();

    void Smoulder();
    void ShowDissolve();

    Ref<ModelView> _stageRenderer;
    Ref<SceneObject> _vfxRoot;
    std::string _animationObjectType;
    /// How much of the model is left at no health, and how bright that is.
    float _minDissolveValue = 0.3f;
    float _minBrightness = 0.2f;
    /// In seconds.
    float _smoothTime = 0.15f;
    float _durationForBrightnessChange = 0.4f;
    BOOST_DESCRIBE_CLASS(DestructibleObjectStageView, (Component), (), (),
                         (_stageRenderer, _vfxRoot, _animationObjectType, _minDissolveValue, _minBrightness,
                          _smoothTime, _durationForBrightnessChange))

    const DestructibleObjectAnimationPreset* _preset = nullptr;
    Sequence _feedback;
    float _impact = 0;
    Color _damageColor;
    float _brightness = 1;

    Tween _darkening;
    /// While the model is on its way to the target.
    Owned<BaseDisposable> _smouldering{*this};
    float _currentDissolve = 1;
    float _targetDissolve = 1;
    float _dissolveVelocity = 0;
};

} // namespace Game
