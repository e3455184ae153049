#pragma once

#include "Engine/Scene/Scene.h"

namespace HalvexTools {

/// Destroys all objects of a scene when it ends, if that still exists. The scene itself stays, and can be filled anew.
class SceneDisposer final : public Engine::BaseDisposable {
public:
    explicit SceneDisposer(Engine::Ref<Engine::Scene> scene) : _scene(std::move(scene)) {}

private:
    void OnDispose() override
    {
        if (!_scene)
            return;
        // One object may take another along.
        const std::vector<Engine::Ref<Engine::SceneObject>> objects(_scene->Objects().begin(), _scene->Objects().end());
        for (const auto& object : objects)
            if (object)
                object->Destroy();
    }

    Engine::Ref<Engine::Scene> _scene;
};

} // namespace HalvexTools
