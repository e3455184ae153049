/*
 * Asks for a new layout each time the preferred size is set, also to the same value.
 */
#include "Engine/Canvas/LayoutElement.h"

namespace Engine {

void LayoutElement::SetPreferredSize(Vector2 size)
{
    _preferredSize = size;
    Layout::Invalidate(Object());
}

} // namespace Engine
