#pragma once

#include "Engine/Render/ParticleEffect.h"
#include "Engine/Render/Visual.h"

namespace Engine {

/// Sends out an effect's particles and moves them, in game time, whether or not anything is drawn. Disabling it stops
/// and clears it. Playing and stopping also reach the systems on the active objects below.
class ParticleSystem final : public Visual {
public:
    struct Particle {
        /// In the world; if they follow the object, relative to its position and rotation.
        Vector3 position;
        Vector3 velocity;
        float age = 0;
        float lifetime = 0;
        float size = 0;
        float angle = 0;
        float spin = 0;
        Vector3 axis;
        Color color;
        const Model* model = nullptr;
    };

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
    bool IsPlaying() const { return _sending || !_particles.empty(); }
    const std::vector<Particle>& Particles() const { return _particles; }

    void AddTo(DrawList& list) const override;

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void LateUpdate() override;

    void Begin();
    void End(bool clear);
    void Move(float seconds);
    void SendFor(float seconds);
    void Send(int count);

    Pose Space() const;
    Color ColorOf(const Particle& particle) const;
    float SizeOf(const Particle& particle) const;
    void AddPictures(DrawList& list) const;
    void AddModels(DrawList& list) const;

    ParticleEffect _effect;
    bool _playsWhenEnabled = false;
    BOOST_DESCRIBE_CLASS(ParticleSystem, (Visual), (), (), (_effect, _playsWhenEnabled, Play, Stop, StopAndClear))

    bool _sending = false;
    float _timeInRound = 0;
    /// The part of a particle that the rate has earned so far.
    float _due = 0;
    std::vector<Particle> _particles;
};

} // namespace Engine
