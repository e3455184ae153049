/*
 * Gathers requests for layout and works them off from the top of each affected tree down.
 * `Invalidate` queues a controller of the topmost object concerned, and `FinishPending` empties
 * the queue through `Rebuild`. That runs `Arrange` over the tree once for each axis. Preferred
 * sizes are asked for along the way, and a group may in turn ask its children.
 */
#include "Engine/Canvas/Layout.h"

#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/SizeFitter.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

Link pending;
// While set, `Invalidate` and `FinishPending` do nothing, so the sizes written by a rebuild
// neither queue another nor start one inside it.
bool isArranging = false;

} // namespace

void LayoutController::OnEnabled()
{
    CanvasElement::OnEnabled();
    Layout::Invalidate(Object());
}

void LayoutController::OnDisabled()
{
    CanvasElement::OnDisabled();
    _pending.Leave();
    Layout::Invalidate(Object());
}

void LayoutController::OnParentChanged()
{
    CanvasElement::OnParentChanged();
    Layout::Invalidate(Object());
}

void Layout::Rebuild(SceneObject& object)
{
    // Puts back the former value instead of false, so a nested rebuild does not lift the guard of
    // the outer one.
    const ScopeExit done([was = std::exchange(isArranging, true)] { isArranging = was; });
    // All widths first: how high a text is depends on where it wraps.
    Arrange(object, 0);
    Arrange(object, 1);
}

void Layout::Arrange(const SceneObject& object, int axis)
{
    // The fitter goes before the group, which shares out and aligns within the object's size, and
    // both go before the children, whose own layout starts from the size given here.
    if (auto* fitter = EnabledOrNull<SizeFitter>(object))
        fitter->Fit(axis);
    if (auto* group = EnabledOrNull<LayoutGroup>(object))
        group->Arrange(axis);
    for (const SceneObject* child : object.Children())
        if (child->IsActive())
            Arrange(*child, axis);
}

Vector2 Layout::PreferredSize(const SceneObject& object)
{
    return {PreferredSize(object, 0), PreferredSize(object, 1)};
}

float Layout::PreferredSize(const SceneObject& object, int axis)
{
    if (const auto* element = EnabledOrNull<LayoutElement>(object); element && element->PreferredSize()[axis] >= 0)
        return element->PreferredSize()[axis];
    if (const auto* content = EnabledOrNull<IHasPreferredSize>(object))
        return content->PreferredSize(axis);
    return object.GetComponent<RectTransform>().Size()[axis];
}

void Layout::Invalidate(const SceneObject& object)
{
    if (isArranging)
        return;
    const SceneObject* top = &object;
    // A child's size can move its siblings and change the size of every group above, so the climb
    // goes on as long as the parent has an enabled group.
    while (top->Parent() && EnabledOrNull<LayoutGroup>(*top->Parent()))
        top = top->Parent();
    // One running controller is enough to queue, as `Rebuild` takes the whole object. Without one,
    // nothing is queued.
    for (Component* component : top->Components())
        if (auto* controller = dynamic_cast<LayoutController*>(component); controller && controller->IsRunning())
            return controller->_pending.JoinBefore(pending);
}

void Layout::FinishPending()
{
    while (!pending.IsAlone() && !isArranging) {
        auto& next = static_cast<LayoutController::Pending&>(pending.Next());
        // `Rebuild` does not take the entry out, so without this the loop would not end.
        next.Leave();
        Rebuild(next.controller.Object());
    }
}

} // namespace Engine
