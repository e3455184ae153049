#include "Engine/Animation/AnimationSystem.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Camera.h"

namespace Engine {

AnimationSystem::AnimationSystem()
{
    FrameLoop::At(FramePoint::Animation).Subscribe(*this, [this] { Step(); });
}

void AnimationSystem::Add(Animator& animator)
{
    animator._turn.JoinBefore(_animators);
}

void AnimationSystem::Step()
{
    std::optional<Frustum> view;
    if (const Camera* camera = Camera::MainOrNull())
        view = camera->GetFrustum();
    VisitMembers<Animator::Turn>(_animators, [&](Animator::Turn& turn) {
        Guarded("An animator", [&] { turn.animator.Step(Clock::Delta(), view ? &*view : nullptr); });
    });
}

} // namespace Engine
