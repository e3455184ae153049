#include "Engine/Render/ParticleSystem.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Random.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

/// What a particle keeps of its speed and spin when it hits the ground.
constexpr float Bounciness = 0.4f;

template <class Visit>
void ForEachSystem(const SceneObject& object, Visit visit)
{
    for (Component* component : object.Components())
        if (auto* system = dynamic_cast<ParticleSystem*>(component))
            visit(*system);
    for (const SceneObject* child : object.Children())
        if (child->IsActive())
            ForEachSystem(*child, visit);
}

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
        return {outward * effect.Radius * std::cbrt(Random::Value()), outward};
    }
    case EmitterShape::Ring: {
        const Quaternion around = AngleAxis(Random::Range(0.f, 360.f), Axis::Up);
        const Quaternion lift = AngleAxis(-effect.Spread * Random::Value(), Axis::Right);
        return {around * Axis::Forward * effect.Radius, around * lift * Axis::Forward};
    }
    case EmitterShape::Box: {
        const Vector3 share{Random::Value(), Random::Value(), Random::Value()};
        return {(share - 0.5f) * effect.Box, DirectionWithin(effect.Spread)};
    }
    case EmitterShape::Cone: break;
    }
    const Vector2 inDisc = Random::InsideUnitCircle() * effect.Radius;
    return {{inDisc.x, 0, inDisc.y}, DirectionWithin(effect.Spread)};
}

} // namespace

ParticleSystem::ParticleSystem(ParticleEffect effect) : _effect(std::move(effect))
{
    _effect.AfterRead();
}

void ParticleSystem::OnEnabled()
{
    Visual::OnEnabled();
    if (_playsWhenEnabled)
        Begin();
}

void ParticleSystem::OnDisabled()
{
    Visual::OnDisabled();
    End(true);
}

void ParticleSystem::Play()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system.Begin(); });
}

void ParticleSystem::Stop()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system.End(false); });
}

void ParticleSystem::StopAndClear()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system.End(true); });
}

void ParticleSystem::Begin()
{
    if (_sending && _effect.Loops)
        return;
    _sending = true;
    _timeInRound = 0;
    _due = 0;
}

void ParticleSystem::End(bool clear)
{
    _sending = false;
    if (clear)
        _particles.clear();
}

// Late, so that new particles start where the object has got to in this frame.
void ParticleSystem::LateUpdate()
{
    if (!IsPlaying())
        return;
    Move(Clock::Delta());
    SendFor(Clock::Delta());
}

void ParticleSystem::Move(float seconds)
{
    const Pose space = Space();
    const Vector3 up = glm::conjugate(space.rotation) * Axis::Up;
    const Vector3 fall = up * (-_effect.Gravity * std::abs(Object().Scale().y) * seconds);
    const float slowing = std::exp(-_effect.Drag * seconds);

    for (Particle& particle : _particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + fall) * slowing;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;

        const float height = space.position.y + glm::dot(particle.position, up);
        if (_effect.Bounces && height < 0) {
            particle.position -= up * height;
            particle.velocity = glm::reflect(particle.velocity, up) * Bounciness;
            particle.spin *= Bounciness;
        }
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::SendFor(float seconds)
{
    while (_sending && seconds > 0) {
        const float from = _timeInRound, to = std::min(from + seconds, _effect.Duration);
        for (const ParticleBurst& burst : _effect.Bursts)
            if (burst.Time >= from && burst.Time < to)
                Send(burst.Count);

        _due += _effect.Rate * (to - from);
        const int count = static_cast<int>(_due);
        _due -= static_cast<float>(count);
        Send(count);

        _timeInRound = to;
        if (to < _effect.Duration)
            return;
        seconds -= to - from;
        _timeInRound = 0;
        _sending = _effect.Loops;
    }
}

void ParticleSystem::Send(int count)
{
    const Pose origin = _effect.FollowsObject ? Pose{} : Object().GetPose();
    const Vector3 scale = Object().Scale();
    const float meanScale = (std::abs(scale.x) + std::abs(scale.y) + std::abs(scale.z)) / 3;

    for (; count > 0 && std::ssize(_particles) < _effect.MostParticles; --count) {
        const Start start = DrawStart(_effect);
        _particles.push_back({.position = origin.position + origin.rotation * (start.position * scale),
                              .velocity = origin.rotation * (start.direction * scale) * Draw(_effect.Speed),
                              .lifetime = Draw(_effect.Lifetime),
                              .size = Draw(_effect.Size) * meanScale,
                              .angle = Draw(_effect.Angle),
                              .spin = Draw(_effect.Spin),
                              .axis = DirectionWithin(180),
                              .color = DrawOr(_effect.Colors, {}),
                              .model = DrawOr<const Model*>(_effect.Models, nullptr)});
    }
}

Pose ParticleSystem::Space() const
{
    return _effect.FollowsObject ? Object().GetPose() : Pose{};
}

Color ParticleSystem::ColorOf(const Particle& particle) const
{
    const Color own = particle.color,
                now = _effect.ColorOverLife.Evaluate(InverseLerp(0, particle.lifetime, particle.age));
    return {own.r * now.r, own.g * now.g, own.b * now.b, own.a * now.a};
}

float ParticleSystem::SizeOf(const Particle& particle) const
{
    const Curve& curve = _effect.SizeOverLife;
    return particle.size * (curve.IsEmpty() ? 1 : curve.Evaluate(InverseLerp(0, particle.lifetime, particle.age)));
}

void ParticleSystem::AddTo(DrawList& list) const
{
    if (_particles.empty())
        return;
    if (!_effect.Models.empty())
        AddModels(list);
    else
        AddPictures(list);
}

void ParticleSystem::AddPictures(DrawList& list) const
{
    const Pose space = Space();
    const Texture* texture = _effect.Picture ? _effect.Picture : &Texture::SoftDot();
    const float tallness = static_cast<float>(texture->Height()) / static_cast<float>(texture->Width());
    SpriteBatches& sprites = list.SpritesAt(Object().Position(), {texture});
    for (const Particle& particle : _particles) {
        const Vector3 center = space.position + space.rotation * particle.position;
        const float half = SizeOf(particle) / 2;
        if (!list.Sees({center, Vector3(2 * half * (1 + tallness))}))
            continue;
        const Quaternion turn = list.Eye().rotation * AngleAxis(particle.angle, Axis::Forward);
        const Vector3 x = turn * Axis::Right * half, y = turn * Axis::Up * half * tallness;
        sprites.AddQuad({center - x - y, center + x - y, center + x + y, center - x + y}, ColorOf(particle),
                        _effect.Glows);
    }
}

void ParticleSystem::AddModels(DrawList& list) const
{
    const Pose space = Space();
    for (const Particle& particle : _particles) {
        const Matrix place = glm::translate(Matrix(1), space.position + space.rotation * particle.position) *
                             glm::mat4_cast(AngleAxis(particle.angle, particle.axis));
        const Matrix toWorld = glm::scale(place, Vector3(SizeOf(particle)));
        for (const ModelNode& node : particle.model->Nodes())
            if (node.mesh)
                list.AddMesh(*node.mesh, toWorld * node.toModel, {.tint = ColorOf(particle)});
    }
}

} // namespace Engine
