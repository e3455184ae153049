#pragma once

#include "Engine/Scene/SceneObject.h"

namespace HalvexTools {

/// Destroys a scene object when it ends, if that still exists. Held by an `Owned`, it lets a scene object be replaced
/// like any other child. For one that simply goes with its owner, `object.EndWith(owner)` is enough.
class SceneObjectDisposer final : public Engine::BaseDisposable {
public:
    explicit SceneObjectDisposer(const Engine::Ref<Engine::SceneObject>& object)
    {
        if (object)
            object->EndWith(*this);
    }
};

} // namespace HalvexTools
