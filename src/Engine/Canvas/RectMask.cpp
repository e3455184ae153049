/*
 * Narrows the canvas state's mask to this rectangle less its padding, in this object's own
 * coordinates.
 */
#include "Engine/Canvas/RectMask.h"

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void RectMask::Affect(CanvasState& state) const
{
    Rect mask = GetRectTransform().GetRect().Inset({_padding.x, _padding.w, _padding.z, _padding.y});
    const Sheet sheet = Sheet::Of(Object().LocalToWorld());
    // An empty mask must stay empty: Around would sort its swapped corners and make a real
    // rectangle of it again.
    if (sheet.IsCollapsed() || (state.masked && state.mask.IsEmpty()))
        mask = {};
    else if (state.masked)
        mask = mask.Intersection(sheet.Around(state.maskSheet, state.mask));

    state.masked = true;
    state.maskSheet = sheet;
    state.mask = mask;
}

} // namespace Engine
