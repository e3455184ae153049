/*
 * Passes alpha and touch blocking down through the canvas state, but answers for interaction by
 * climbing the parents whenever it is asked.
 */
#include "Engine/Canvas/CanvasGroup.h"

#include "Engine/Scene/SceneObject.h"

namespace Engine {

bool CanvasGroup::AllowInteraction(const SceneObject& object)
{
    const auto* group = object.GetComponentOrNull<CanvasGroup>();
    if (group && group->IsEnabled() && !group->_interactable)
        return false;
    return !object.Parent() || AllowInteraction(*object.Parent());
}

void CanvasGroup::Affect(CanvasState& state) const
{
    // Nested groups multiply: 0.5 within 0.5 leaves 0.25.
    state.tint.a *= _alpha;
    state.catchesTouches &= _blocksTouches;
}

} // namespace Engine
