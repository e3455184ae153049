#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Records/Curve.h"
#include "Engine/Render/ModelView.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The clouds over closed ground, with the wall that keeps the player out.
class FogOfDestructibleView final : public Component {
public:
    Task<> FadeAway();

private:
    void SetScale(float share);

    /// Those that fade. None stands for all below it.
    std::vector<Ref<ModelView>> _stageRenderers;
    /// How much is left of them after so many seconds.
    float _propertyChangeMax = 0.5f;
    float _hideShaderAnimationDuration = 0.3f;
    Curve _fadeCurve = Curve::Linear(0, 0, 1, 1);

    /// This one may also change its size meanwhile, in so many seconds.
    bool _useScaleAnimation = false;
    Ref<ModelView> _stageRenderer;
    float _hideAnimationDuration = 0.3f;
    Curve _scaleCurveX;
    Curve _scaleCurveY;
    Curve _scaleCurveZ;
    BOOST_DESCRIBE_CLASS(FogOfDestructibleView, (Component), (), (),
                         (_stageRenderers, _propertyChangeMax, _hideShaderAnimationDuration, _fadeCurve,
                          _useScaleAnimation, _stageRenderer, _hideAnimationDuration, _scaleCurveX, _scaleCurveY,
                          _scaleCurveZ))
};

} // namespace Game
