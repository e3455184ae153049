#pragma once

#include "Engine/Scene/SceneObject.h"

namespace HalvexTools::SceneObjectExtends {

/// After so many seconds of game time; without any, at once.
void Destroy(Engine::SceneObject& object, float time = 0);

/// False for null. A pointer is good only until the frame has ended: for longer keep a `Ref`, and ask that.
bool IsDestroyed(const Engine::SceneObject* object);

/// On the object and all below it, active or not.
void SetLayerRecursive(Engine::SceneObject& object, Engine::Layer layer);

} // namespace HalvexTools::SceneObjectExtends
