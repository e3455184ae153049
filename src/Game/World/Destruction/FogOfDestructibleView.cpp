#include "Game/World/Destruction/FogOfDestructibleView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Render/Shroud.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

Task<> FogOfDestructibleView::FadeAway()
{
    for (Shroud* shroud : Object().GetComponentsInChildren<Shroud>())
        shroud->SetEnabled(false);
    if (_stageRenderers.empty())
        for (ModelView* cloud : Object().GetComponentsInChildren<ModelView>())
            _stageRenderers.emplace_back(cloud);

    const Sequence fade(*this);
    for (const Ref<ModelView>& cloud : _stageRenderers)
        fade.Join(Tweens::Property<&ModelView::Dissolve, &ModelView::SetDissolve>(*cloud, 1 - _propertyChangeMax,
                                                                                  _hideShaderAnimationDuration)
                      .SetEase(_fadeCurve));
    if (_useScaleAnimation)
        fade.Join(Tweens::Between(*this, 0.f, 1.f, _hideAnimationDuration, [this](float share) {
                      SetScale(share);
                  }).SetEase(Ease::Linear));
    co_await fade;
}

void FogOfDestructibleView::SetScale(float share)
{
    _stageRenderer->Object().SetLocalScale(
        {_scaleCurveX.Evaluate(share), _scaleCurveY.Evaluate(share), _scaleCurveZ.Evaluate(share)});
}

} // namespace Game
