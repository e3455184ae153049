/*
 * Lets an emitter run on the canvas's callbacks and paints its particles as quads. LateUpdate
 * moves them and asks for a redraw, and Paint then reads them as they stand. Play and Stop go
 * through the subtree, where each component works its own emitter with its own effect.
 */
#include "Engine/Canvas/CanvasParticles.h"

#include "Engine/Canvas/CanvasMesh.h"
#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void CanvasParticles::Play()
{
    for (CanvasParticles* particles : Object().GetComponentsInChildren<CanvasParticles>())
        particles->_emitter.Begin(particles->_effect);
}

void CanvasParticles::Stop()
{
    for (CanvasParticles* particles : Object().GetComponentsInChildren<CanvasParticles>())
        particles->_emitter.End(false);
}

void CanvasParticles::OnCreated()
{
    if (!_sprite.empty())
        _loaded = &Sprite::Get(_sprite);
    Graphic::OnCreated();
}

void CanvasParticles::OnEnabled()
{
    Graphic::OnEnabled();
    if (_playsWhenEnabled)
        _emitter.Begin(_effect);
}

void CanvasParticles::OnDisabled()
{
    Graphic::OnDisabled();
    _emitter.End(true);
}

void CanvasParticles::LateUpdate()
{
    // Asked before the step, not after: the step in which the last particle dies still redraws,
    // and so clears it from the canvas.
    if (!IsPlaying())
        return;
    _emitter.Advance(_effect, {}, Clock::Delta());
    Redraw();
}

void CanvasParticles::Paint(CanvasPainter& painter)
{
    const Color tint = GetColor();
    // The sprite's shape in widths: 64 x 32 pixels give (1, 0.5), so a particle of size 20 is
    // painted 20 wide and 10 high.
    const Vector2 shape = _loaded ? _loaded->Size() / _loaded->Size().x : Vector2(1);
    for (const ParticleEmitter::Particle& particle : _emitter.Particles()) {
        const Vector2 half = shape * (ParticleEmitter::SizeOf(_effect, particle) / 2);
        const Color own = ParticleEmitter::ColorOf(_effect, particle);
        const Color color{own.r * tint.r, own.g * tint.g, own.b * tint.b, own.a * tint.a};
        CanvasPainter there = painter.MovedTo(Vector2(particle.position), particle.angle);
        if (_loaded)
            there.PaintSprite({-half, half}, *_loaded, {Vector2(0), _loaded->Size()}, color);
        else
            there.PaintSolid({-half, half}, color);
    }
}

} // namespace Engine
