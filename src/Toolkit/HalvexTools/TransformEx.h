#pragma once

#include "Engine/Scene/SceneObject.h"

namespace HalvexTools::TransformEx {

/// Destroys its children.
inline Engine::SceneObject& Clear(Engine::SceneObject& object)
{
    object.DestroyChildren();
    return object;
}

/// Puts it where its parent is, unturned and unscaled.
inline void Reset(Engine::SceneObject& object)
{
    object.SetLocalPose({});
    object.SetLocalScale(Engine::Vector3(1));
}

/// Gives it the other's position and rotation in the world, and its local scale.
inline void Copy(Engine::SceneObject& object, const Engine::SceneObject& reference)
{
    object.SetPose(reference.GetPose());
    object.SetLocalScale(reference.LocalScale());
}

} // namespace HalvexTools::TransformEx
