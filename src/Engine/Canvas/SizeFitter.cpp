/*
 * Sets a rectangle's size along one axis to the preferred one and keeps the other axis.
 */
#include "Engine/Canvas/SizeFitter.h"

#include "Engine/Canvas/RectTransform.h"

namespace Engine {

void SizeFitter::Fit(int axis)
{
    if (!Fits(axis))
        return;
    Vector2 size = GetRectTransform().Size();
    size[axis] = Layout::PreferredSize(Object(), axis);
    GetRectTransform().SetSize(size);
}

} // namespace Engine
