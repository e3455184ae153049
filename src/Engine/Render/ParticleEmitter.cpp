/*
 * Sends particles out and moves them until their lifetime is over. `Begin` opens a round, and
 * `Advance` first moves the living particles and then sends those that fall due, so that new ones
 * do not age in the step that sends them. Particles are kept in the coordinates of the place's
 * `space`, and `origin` says where they start within it. `ColorOf` and `SizeOf` work out the
 * present look from the age and change nothing.
 */
#include "Engine/Render/ParticleEmitter.h"

#include "Engine/Core/Random.h"

namespace Engine {
namespace {

/// What a particle keeps of its speed and spin when it hits the ground.
constexpr float Bounciness = 0.4f;

float Draw(RandomRange range)
{
    return Lerp(range.x, range.y, Random::Value());
}

template <class T>
T DrawOr(const std::vector<T>& choices, T none)
{
    return choices.empty() ? none : choices[Random::Range(0, static_cast<int>(choices.size()))];
}

/// Every direction within so many degrees of up is as likely as any other.
Vector3 DirectionWithin(float spread)
{
    // Slices of a sphere of equal height have equal area, so the height is drawn evenly, not the
    // angle, which would crowd directions around up. A spread of 60 gives heights from 1 to 0.5,
    // and 180 gives the whole sphere. The square root makes the length 1.
    const float up = Lerp(1.f, std::cos(glm::radians(spread)), Random::Value());
    return AngleAxis(Random::Range(0.f, 360.f), Axis::Up) * Vector3(0, up, std::sqrt(1 - up * up));
}

struct Start {
    Vector3 position;
    Vector3 direction;
};

Start DrawStart(const ParticleEffect& effect)
{
    switch (effect.Shape) {
    case EmitterShape::Sphere: {
        const Vector3 outward = DirectionWithin(180);
        // Volume grows with the cube of the distance, so the cube root spreads them evenly: a draw
        // of 0.125 lands at half the radius. Without it they would crowd in the middle.
        return {outward * effect.Radius * std::cbrt(Random::Value()), outward};
    }
    case EmitterShape::Ring: {
        const Quaternion around = AngleAxis(Random::Range(0.f, 360.f), Axis::Up);
        // A negative turn about the right axis tips forward upward, so a spread of 25 gives 0 to
        // 25 degrees above level.
        const Quaternion lift = AngleAxis(-effect.Spread * Random::Value(), Axis::Right);
        return {around * Axis::Forward * effect.Radius, around * lift * Axis::Forward};
    }
    case EmitterShape::Box: {
        const Vector3 share{Random::Value(), Random::Value(), Random::Value()};
        // Centres the box on the origin: a side of 2 reaches from -1 to 1.
        return {(share - 0.5f) * effect.Box, DirectionWithin(effect.Spread)};
    }
    case EmitterShape::Cone: break;
    }
    const Vector2 inDisc = Random::InsideUnitCircle() * effect.Radius;
    return {{inDisc.x, 0, inDisc.y}, DirectionWithin(effect.Spread)};
}

} // namespace

void ParticleEmitter::Begin(const ParticleEffect& effect)
{
    // A loop that is already running goes on undisturbed. A single round starts over, and the
    // particles still alive stay.
    if (_sending && effect.Loops)
        return;
    _sending = true;
    _timeInRound = 0;
    _due = 0;
}

void ParticleEmitter::End(bool clear)
{
    // Stops the sending alone. Unless cleared, living particles go on moving with each `Advance`.
    _sending = false;
    if (clear)
        _particles.clear();
}

void ParticleEmitter::Advance(const ParticleEffect& effect, const Place& place, float seconds)
{
    Move(effect, place, seconds);
    SendFor(effect, place, seconds);
}

void ParticleEmitter::Move(const ParticleEffect& effect, const Place& place, float seconds)
{
    const Pose& space = place.space;
    // The world's up, seen from within `space`, so that particles fall straight down even when
    // that space is tilted.
    const Vector3 up = glm::conjugate(space.rotation) * Axis::Up;
    const Vector3 fall = up * (-effect.Gravity * std::abs(place.scale.y) * seconds);
    // An exponential makes the slowing independent of the frame rate: two steps of half a second
    // multiply to the same factor as one of a second.
    const float slowing = std::exp(-effect.Drag * seconds);

    for (Particle& particle : _particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + fall) * slowing;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;

        // Height in the world, although the position is local.
        const float height = space.position.y + glm::dot(particle.position, up);
        if (effect.Bounces && height < 0) {
            // Lifts the particle back onto the ground first, or it could still be below in the
            // next step and be reflected downward again. A fall at 5 then becomes a rise at 2, and
            // sideways speed shrinks by the same factor.
            particle.position -= up * height;
            particle.velocity = glm::reflect(particle.velocity, up) * Bounciness;
            particle.spin *= Bounciness;
        }
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleEmitter::SendFor(const ParticleEffect& effect, const Place& place, float seconds)
{
    // A long step may cross the end of a round. At 0.9 of a round of 1 s, a step of 0.3 first
    // sends for the last 0.1, then for 0.2 of the next round if the effect loops.
    while (_sending && seconds > 0) {
        const float from = _timeInRound, to = std::min(from + seconds, effect.Duration);
        for (const ParticleBurst& burst : effect.Bursts)
            if (burst.Time >= from && burst.Time < to)
                Send(effect, place, burst.Count);

        // The fraction is carried over: 10 a second in steps of 0.025 s adds 0.25 each time, which
        // makes one particle every fourth step.
        _due += effect.Rate * (to - from);
        const int count = static_cast<int>(_due);
        _due -= static_cast<float>(count);
        Send(effect, place, count);

        _timeInRound = to;
        // A step that ends exactly at `Duration` goes on below and closes the round.
        if (to < effect.Duration)
            return;
        seconds -= to - from;
        _timeInRound = 0;
        _sending = effect.Loops;
    }
}

void ParticleEmitter::Send(const ParticleEffect& effect, const Place& place, int count)
{
    const Pose& origin = place.origin;
    const Vector3 scale = place.scale;
    // Size is a single number, so it takes the mean of the three scales. A mirrored object must
    // not make it negative.
    const float meanScale = (std::abs(scale.x) + std::abs(scale.y) + std::abs(scale.z)) / 3;

    // What exceeds the limit is dropped, not sent later, since `_due` has already been reduced.
    for (; count > 0 && std::ssize(_particles) < effect.MostParticles; --count) {
        const Start start = DrawStart(effect);
        // The scale comes before the rotation, so it stretches along the object's own axes. It
        // acts on the velocity as well: at twice the scale, particles fly twice as fast.
        _particles.push_back({.position = origin.position + origin.rotation * (start.position * scale),
                              .velocity = origin.rotation * (start.direction * scale) * Draw(effect.Speed),
                              .lifetime = Draw(effect.Lifetime),
                              .size = Draw(effect.Size) * meanScale,
                              .angle = Draw(effect.Angle),
                              .spin = Draw(effect.Spin),
                              .axis = DirectionWithin(180),
                              .color = DrawOr(effect.Colors, {}),
                              .model = DrawOr<const Model*>(effect.Models, nullptr)});
    }
}

Color ParticleEmitter::ColorOf(const ParticleEffect& effect, const Particle& particle)
{
    // The particle's own colour and the gradient at its share of life multiply channel by channel,
    // alpha included.
    const Color own = particle.color,
                now = effect.ColorOverLife.Evaluate(InverseLerp(0, particle.lifetime, particle.age));
    return {own.r * now.r, own.g * now.g, own.b * now.b, own.a * now.a};
}

float ParticleEmitter::SizeOf(const ParticleEffect& effect, const Particle& particle)
{
    const Curve& curve = effect.SizeOverLife;
    // A curve that was left out counts as 1, so the size stays as drawn.
    return particle.size * (curve.IsEmpty() ? 1 : curve.Evaluate(InverseLerp(0, particle.lifetime, particle.age)));
}

} // namespace Engine
