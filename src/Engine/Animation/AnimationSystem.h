#pragma once

#include "Engine/Core/System.h"

namespace Engine {

class Animator;

/// Advances the animators that run, at `FramePoint::Animation`, in the order of their enabling.
class AnimationSystem final : public System<AnimationSystem> {
public:
    AnimationSystem();

private:
    friend class Animator;

    void Add(Animator& animator);
    void Step();

    Link _animators;
};

} // namespace Engine
