/*
 * Destroys scene objects now or later, tells whether one has ended, and sets a layer through a
 * whole subtree.
 */
#include "Toolkit/HalvexTools/SceneObjectExtends.h"

#include "Toolkit/HalvexTools/ReactiveExtensions.h"

namespace HalvexTools {

using Engine::SceneObject;

void SceneObjectExtends::Destroy(SceneObject& object, float time)
{
    const auto destroy = [&object] { object.Destroy(); };
    // The object owns its own timer: if it ends earlier, the call is dropped and the captured
    // reference is not used.
    ReactiveExtensions::DelayedCall(object, destroy, time);
}

bool SceneObjectExtends::IsDestroyed(const SceneObject* object)
{
    return object && object->Disposed();
}

void SceneObjectExtends::SetLayerRecursive(SceneObject& object, Engine::Layer layer)
{
    object.SetLayer(layer);
    for (SceneObject* child : object.Children())
        SetLayerRecursive(*child, layer);
}

} // namespace HalvexTools
