#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Game {

/// Follows an object until the command is revoked or the object ends. Its giver keeps it, by a `shared_ptr`.
struct FollowCameraCommand {
    explicit FollowCameraCommand(Ref<SceneObject> target, std::function<void()> onEaseComplete = {})
        : Target(target), OnEaseComplete(std::move(onEaseComplete))
    {
    }

    void Revoke() { Revoked = true; }

    Ref<SceneObject> Target;
    /// Called when the camera has caught up, or the object has ended on the way. Let it hold a `Ref`.
    std::function<void()> OnEaseComplete;
    bool Revoked = false;
};

} // namespace Game
