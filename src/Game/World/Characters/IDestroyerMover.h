#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

/// What the tools need of the legs of whoever holds them.
class IDestroyerMover {
public:
    /// As measured, in metres a second.
    virtual const ReactiveProperty<float>& Speed() const = 0;
    bool IsStationary() const { return Speed().Value() == 0; }

    /// What to turn to once it stands. Empty for nothing.
    virtual void SetObjectToDestroy(Ref<SceneObject> object) = 0;
    /// Whether it has reached something that it would break if it stood.
    virtual void SetIsBeforeTarget(bool isBeforeTarget) = 0;
    virtual void SetSpeedMultiplier(float speedMultiplier) = 0;

protected:
    ~IDestroyerMover() = default;
};

} // namespace Game
