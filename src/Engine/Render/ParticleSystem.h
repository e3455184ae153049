#pragma once

#include "Engine/Render/ParticleEmitter.h"
#include "Engine/Render/Visual.h"

namespace Engine {

/// Sends out an effect's particles and moves them, in game time, whether or not anything is drawn. Disabling it stops
/// and clears it. Playing and stopping also reach the systems on the active objects below.
class ParticleSystem final : public Visual {
public:
    /// In the world; if they follow the object, relative to its position and rotation.
    using Particle = ParticleEmitter::Particle;

    ParticleSystem() = default;
    explicit ParticleSystem(ParticleEffect effect);

    /// Begins a round; a loop that is running just goes on. Particles that are out stay.
    void Play();
    /// Sends no more. Those that are out live to their end.
    void Stop();
    void StopAndClear();

    /// Of one round, in seconds.
    float Duration() const { return _effect.Duration; }

    /// It sends, or has particles out.
    bool IsPlaying() const { return _emitter.IsPlaying(); }
    const std::vector<Particle>& Particles() const { return _emitter.Particles(); }

    void AddTo(DrawList& list) const override;

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void LateUpdate() override;

    Pose Space() const;
    void AddPictures(DrawList& list) const;
    void AddModels(DrawList& list) const;

    ParticleEffect _effect;
    bool _playsWhenEnabled = false;
    BOOST_DESCRIBE_CLASS(ParticleSystem, (Visual), (), (), (_effect, _playsWhenEnabled, Play, Stop, StopAndClear))

    ParticleEmitter _emitter;
};

} // namespace Engine
