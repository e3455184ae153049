#include "Engine/Canvas/LayoutElement.h"

namespace Engine {

void LayoutElement::SetPreferredSize(Vector2 size)
{
    _preferredSize = size;
    Layout::Invalidate(Object());
}

void LayoutElement::SetFlexibility(float weight)
{
    _flexibility = weight;
    Layout::Invalidate(Object());
}

void LayoutElement::SetIgnored(bool ignored)
{
    _ignored = ignored;
    Layout::Invalidate(Object());
}

} // namespace Engine
