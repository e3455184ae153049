#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Math.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <vector>

namespace Engine {
class Collider;
class ModelView;
} // namespace Engine

namespace Game {

class IMeshDissolvingActor;

/// Fades models away while a character stands where they would hide him.
class MeshDissolveBehaviour final : public DisposableComponent {
public:
    struct ColliderSettings {
        /// A trigger.
        Ref<Engine::Collider> Collider;
        /// From 0, solid, to 1, gone. Of the triggers that somebody is in, the largest counts.
        float DissolveFactor = 0;
        BOOST_DESCRIBE_CLASS(ColliderSettings, (), (Collider, DissolveFactor), (), ())
    };

private:
    void OnCreated() override;
    void AddTriggerBehind(const Bounds& model);
    void Count(size_t setting, const Collider& other, int change);
    float TargetFactor() const;
    void Apply(float factor);

    /// Left out: the ground that the models hide from the usual camera.
    std::vector<ColliderSettings> _collidersSettings;
    /// Left out: all the models that show on or below its object.
    std::vector<Ref<ModelView>> _renderers;
    float _dissolveDuration = 0.3f;
    float _defaultDissolveFactor = 0;
    BOOST_DESCRIBE_CLASS(MeshDissolveBehaviour, (DisposableComponent), (), (),
                         (_collidersSettings, _renderers, _dissolveDuration, _defaultDissolveFactor))

    /// For each of the settings.
    std::vector<int> _actorsInside;
    Tween _dissolveTween;
    float _previousFactor = 0;
};

} // namespace Game
