#pragma once

#include "Engine/Animation/NameHash.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Engine {
class Animator;
class ParticleSystem;
class SceneObject;
} // namespace Engine

namespace Game {

class AudioFx;

/// An effect that is out of its pool. It goes back, in the scale that it came in, when this ends.
class DisposableFX final : public BaseDisposable {
public:
    DisposableFX(SceneObject& object, std::function<void(SceneObject&)> release);

    /// Throws once the effect has gone back, or was destroyed with a parent.
    SceneObject& Object() const { return *_object; }

    /// Of one round of its first particle system. 0 if it has none.
    float ParticleSystemDuration() const;

    /// Particles and sound. After `Stop`, the particles that are out live to their end.
    void Play();
    void Stop();
    void StopAndClear();

    /// Sets a bool of its animator, and ends so many seconds later. Cancelled, it stays.
    Task<> DisposeWithAnimationAsync(NameHash animatorBool, float duration, CancellationToken token);

private:
    /// Not a member: the end of the effect would cancel the very task that brings it about.
    static Task<> DisposeAfter(Ref<DisposableFX> fx, float seconds, CancellationToken token);
    void OnDispose() override;

    Ref<SceneObject> _object;
    std::function<void(SceneObject&)> _release;
    Vector3 _initialScale;
    Ref<ParticleSystem> _particleSystem;
    Ref<AudioFx> _audioFx;
    Ref<Animator> _animator;
};

} // namespace Game
