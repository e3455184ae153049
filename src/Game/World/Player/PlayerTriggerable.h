#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Engine {
class Collider;
}

namespace Game {

/// A trigger that notices only the player.
class PlayerTriggerable final : public DisposableComponent {
public:
    /// It watches from the first of these calls on. The other two also shape the trigger, and throw if it is no box, or
    /// no sphere.
    void BuildView();
    void BuildView(Vector3 size, Vector3 center);
    void BuildView(float radius, Vector3 center);

    /// True when he enters, false when he leaves.
    const Subject<bool>& IsTriggeredByPlayer() const { return _isTriggeredByPlayer; }

    /// That of its own object, unless the template names another.
    Collider& TriggerCollider() const;

private:
    Ref<Collider> _triggerCollider;
    BOOST_DESCRIBE_CLASS(PlayerTriggerable, (DisposableComponent), (), (), (_triggerCollider))

    Subject<bool> _isTriggeredByPlayer{*this};
    bool _initialized = false;
};

} // namespace Game
