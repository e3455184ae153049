#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Engine/Render/ParticleEmitter.h"

namespace Engine {

class Sprite;

/// Particles that are a graphic like any other: they scroll, fade, clip and sort with their object. They start from its
/// pivot, are measured in its units, and are seen from the front, each as the sprite. Disabling it stops and clears it.
class CanvasParticles final : public Graphic {
public:
    CanvasParticles() : Graphic(false) {}

    /// Begins a round, also for those on the active objects below. Particles that are out stay.
    void Play();
    /// Sends no more, nor do those below.
    void Stop();
    /// It sends, or has particles out.
    bool IsPlaying() const { return _emitter.IsPlaying(); }

private:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void LateUpdate() override;
    void Paint(CanvasPainter& painter) override;

    /// In place of the effect's own picture. Without one they are squares.
    std::string _sprite;
    ParticleEffect _effect;
    bool _playsWhenEnabled = false;
    BOOST_DESCRIBE_CLASS(CanvasParticles, (Graphic), (), (), (_sprite, _effect, _playsWhenEnabled, Play, Stop))

    const Sprite* _loaded = nullptr;
    ParticleEmitter _emitter;
};

} // namespace Engine
