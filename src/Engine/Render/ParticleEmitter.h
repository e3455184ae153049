#pragma once

#include "Engine/Render/ParticleEffect.h"

namespace Engine {

/// Sends out the particles of an effect, and moves them. Its owner keeps the effect, and draws them.
class ParticleEmitter {
public:
    struct Particle {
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

    /// Where it is at the moment.
    struct Place {
        /// What the particles' positions count from, in the world.
        Pose space{};
        /// Where they are sent from, in that space.
        Pose origin{};
        Vector3 scale{1};
    };

    /// Begins a round; a loop that is running just goes on.
    void Begin(const ParticleEffect& effect);
    /// Sends no more. Unless they are cleared, those that are out live to their end.
    void End(bool clear);
    void Advance(const ParticleEffect& effect, const Place& place, float seconds);

    /// It sends, or has particles out.
    bool IsPlaying() const { return _sending || !_particles.empty(); }
    const std::vector<Particle>& Particles() const { return _particles; }

    /// At its age.
    static Color ColorOf(const ParticleEffect& effect, const Particle& particle);
    static float SizeOf(const ParticleEffect& effect, const Particle& particle);

private:
    void Move(const ParticleEffect& effect, const Place& place, float seconds);
    void SendFor(const ParticleEffect& effect, const Place& place, float seconds);
    void Send(const ParticleEffect& effect, const Place& place, int count);

    bool _sending = false;
    float _timeInRound = 0;
    /// The part of a particle that the rate has earned so far.
    float _due = 0;
    std::vector<Particle> _particles;
};

} // namespace Engine
