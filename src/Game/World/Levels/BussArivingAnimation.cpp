/*
 * Drives a timeline together with the animators listed beside it. Playing lifts the animators'
 * culling, and stopping or completing puts it back to full culling, so the culling follows the
 * state of the timeline.
 */
#include "Game/World/Levels/BussArivingAnimation.h"

#include "Engine/Core/Waits.h"

namespace Game {

void BussArivingAnimation::Play()
{
    // The bus sets off out of sight.
    SetCulling(AnimatorCulling::AlwaysAnimate);
    _playableDirector->Play();
}

Task<> BussArivingAnimation::PlayAsync(CancellationToken)
{
    // It ends within 0.01 of the duration, not at exact equality.
    Play();
    while (_playableDirector->Duration() - _playableDirector->Time() > 0.01f)
        co_await NextFrame();
}

void BussArivingAnimation::Stop()
{
    SetCulling(AnimatorCulling::CullCompletely);
    _playableDirector->Stop();
}

void BussArivingAnimation::Complete()
{
    // Stopping comes first; then the time is set and `Evaluate` applies that moment without
    // playing.
    Stop();
    _playableDirector->SetTime(_playableDirector->Duration());
    _playableDirector->Evaluate();
}

void BussArivingAnimation::SetCulling(AnimatorCulling culling)
{
    for (const Ref<Animator>& animator : _animators)
        animator->SetCulling(culling);
}

} // namespace Game
