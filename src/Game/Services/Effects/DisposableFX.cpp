/*
 * Wraps a pooled object for one showing. The constructor looks up a particle system, a sound and
 * an animator on or below it, and playing and stopping reach whichever of the first two exist.
 * Disposal lets go of all three, undoes parent and scale, and hands the object to the release
 * callback.
 */
#include "Game/Services/Effects/DisposableFX.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Waits.h"
#include "Engine/Render/ParticleSystem.h"
#include "Game/Services/Effects/AudioFx.h"

namespace Game {

DisposableFX::DisposableFX(SceneObject& object, std::function<void(SceneObject&)> release)
    : _object(object),
      _release(std::move(release)),
      _initialScale(object.LocalScale()),
      _particleSystem(object.GetComponentInChildrenOrNull<ParticleSystem>()),
      _audioFx(object.GetComponentInChildrenOrNull<AudioFx>()),
      _animator(object.GetComponentInChildrenOrNull<Animator>())
{
}

float DisposableFX::ParticleSystemDuration() const
{
    return _particleSystem ? _particleSystem->Duration() : 0;
}

void DisposableFX::Play()
{
    if (_particleSystem)
        _particleSystem->Play();
    if (_audioFx)
        _audioFx->Play();
}

void DisposableFX::Stop()
{
    if (_particleSystem)
        _particleSystem->Stop();
    if (_audioFx)
        _audioFx->Stop();
}

void DisposableFX::StopAndClear()
{
    Stop();
    if (_particleSystem)
        _particleSystem->StopAndClear();
}

Task<> DisposableFX::DisposeWithAnimationAsync(NameHash animatorBool, float duration, CancellationToken token)
{
    // The effect must have an animator: unlike particles and sound, it is not optional here.
    _animator->SetBool(animatorBool, true);
    return DisposeAfter(*this, duration, token);
}

Task<> DisposableFX::DisposeAfter(Ref<DisposableFX> fx, float seconds, CancellationToken)
{
    co_await Seconds(seconds);
    // The effect may have ended during the wait, and then nothing is left to do.
    if (fx)
        fx->Dispose();
}

void DisposableFX::OnDispose()
{
    // From now on the object may be somebody else's.
    _particleSystem.Reset();
    _audioFx.Reset();
    _animator.Reset();
    // If the object was destroyed with a parent, the reference is empty and nothing is released.
    if (const Ref<SceneObject> object = std::exchange(_object, {})) {
        object->SetParent(nullptr, Keep::LocalPose);
        object->SetLocalScale(_initialScale);
        _release(*object);
    }
}

} // namespace Game
