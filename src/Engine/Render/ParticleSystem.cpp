/*
 * Runs an emitter in game time and turns its particles into quads or meshes for a draw list.
 * Playing and stopping walk down the object tree, while enabling and disabling touch just this
 * system's own emitter. The late update advances the particles, and drawing reads them without
 * changing them. Both take the particles' space from `Space`, so a position means the same when it
 * is moved and when it is drawn.
 */
#include "Engine/Render/ParticleSystem.h"

#include "Engine/Core/Clock.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

template <class Visit>
void ForEachSystem(const SceneObject& object, Visit visit)
{
    for (Component* component : object.Components())
        if (auto* system = dynamic_cast<ParticleSystem*>(component))
            visit(*system);
    // An inactive child cuts off its whole branch. The object that the walk starts from is not
    // tested.
    for (const SceneObject* child : object.Children())
        if (child->IsActive())
            ForEachSystem(*child, visit);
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
        _emitter.Begin(_effect);
}

void ParticleSystem::OnDisabled()
{
    Visual::OnDisabled();
    _emitter.End(true);
}

void ParticleSystem::Play()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system._emitter.Begin(system._effect); });
}

void ParticleSystem::Stop()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system._emitter.End(false); });
}

void ParticleSystem::StopAndClear()
{
    ForEachSystem(Object(), [](ParticleSystem& system) { system._emitter.End(true); });
}

// Late, so that new particles start where the object has got to in this frame.
void ParticleSystem::LateUpdate()
{
    if (!IsPlaying())
        return;
    // One of the two poses is always the identity. Particles that follow start at the origin of
    // the object's space; the others start at the object's pose in world space.
    const Pose origin = _effect.FollowsObject ? Pose{} : Object().GetPose();
    _emitter.Advance(_effect, {Space(), origin, Object().Scale()}, Clock::Delta());
}

Pose ParticleSystem::Space() const
{
    return _effect.FollowsObject ? Object().GetPose() : Pose{};
}

void ParticleSystem::AddTo(DrawList& list) const
{
    if (Particles().empty())
        return;
    if (!_effect.Models.empty())
        AddModels(list);
    else
        AddPictures(list);
}

void ParticleSystem::AddPictures(DrawList& list) const
{
    const Pose space = Space();
    const Texture& texture = _effect.Picture ? *_effect.Picture : Texture::SoftDot();
    // A picture of 64 x 128 has a tallness of 2, so a particle of size 1 is 1 wide and 2 high.
    const float tallness = static_cast<float>(texture.Height()) / static_cast<float>(texture.Width());
    SpriteBatches& sprites = list.SpritesAt(Object().Position(), texture);
    for (const Particle& particle : Particles()) {
        const Vector3 center = space.position + space.rotation * particle.position;
        const float half = ParticleEmitter::SizeOf(_effect, particle) / 2;
        // Width plus height is never less than the diagonal, so this box holds the quad at any
        // angle.
        if (!list.Sees({center, Vector3(2 * half * (1 + tallness))}))
            continue;
        // The roll comes first, about the view's own forward axis, so the quad still faces the
        // camera.
        const Quaternion turn = list.Eye().rotation * AngleAxis(particle.angle, Axis::Forward);
        const Vector3 x = turn * Axis::Right * half, y = turn * Axis::Up * half * tallness;
        sprites.AddQuad({center - x - y, center + x - y, center + x + y, center - x + y},
                        ParticleEmitter::ColorOf(_effect, particle), _effect.Glows);
    }
}

void ParticleSystem::AddModels(DrawList& list) const
{
    const Pose space = Space();
    for (const Particle& particle : Particles()) {
        const Matrix place = glm::translate(Matrix(1), space.position + space.rotation * particle.position) *
                             glm::mat4_cast(AngleAxis(particle.angle, particle.axis));
        // The scale is applied to the mesh before turning and moving, so it does not stretch the
        // particle's position.
        const Matrix toWorld = glm::scale(place, Vector3(ParticleEmitter::SizeOf(_effect, particle)));
        for (const ModelNode& node : particle.model->Nodes())
            if (node.mesh)
                list.AddMesh(*node.mesh, toWorld * node.toModel, {.tint = ParticleEmitter::ColorOf(_effect, particle)});
    }
}

} // namespace Engine
