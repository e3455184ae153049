/*
 * Joins one flash per model into a single looping sequence, every flash inserted at time 0, so
 * that the models blink together.
 */
#include "Game/Services/Effects/BlinkAnimationBehaviour.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void BlinkAnimationBehaviour::PlayBlinkAnimation()
{
    // Completing brings the models back to their resting colour. `Flash` reads that colour as its
    // way back, so a restart in mid-blink would otherwise take the highlight for it.
    _animation.Complete();

    const Sequence blink(*this);
    if (_renderers.empty())
        for (ModelView* model : Object().GetComponentsInChildren<ModelView>())
            blink.Insert(0, Flash(*model));
    for (const Ref<ModelView>& model : _renderers)
        if (model)
            blink.Insert(0, Flash(*model));
    _animation = blink.SetLoops(_numberOfBlinks);
}

Tween BlinkAnimationBehaviour::Flash(ModelView& model) const
{
    const auto flashTo = [&](Color color) {
        return Tweens::Property<&ModelView::Flash, &ModelView::SetFlash>(model, color, _durationForOneBlink / 2);
    };
    return Sequence(model)
        .Append(flashTo(_highlightColor.WithAlpha(_highlightIntensity)))
        .Append(flashTo(model.Flash()));
}

} // namespace Game
