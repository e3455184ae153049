#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Render/ModelView.h"
#include "Game/Services/Effects/AnimationStateMachines.h"

namespace Game {

/// Poses an animator by hand, and only while its model is in view.
class AnimationPlayer {
public:
    /// The animator no longer runs by itself.
    AnimationPlayer(Animator& animator, ModelView& visibilityRenderer)
        : _animator(animator), _visibilityRenderer(visibilityRenderer)
    {
        animator.SetEnabled(false);
    }

    void Play(const AnimationSample& sample) const
    {
        if (!_visibilityRenderer->IsVisible())
            return;
        _animator->Play(sample.StateHash, sample.NormalizedTime);
        _animator->Advance(0);
    }

private:
    Ref<Animator> _animator;
    Ref<ModelView> _visibilityRenderer;
};

} // namespace Game
