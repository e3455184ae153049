#include "Engine/Canvas/CanvasElement.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

RectTransform& CanvasElement::GetRectTransform() const
{
    if (!_rectTransform)
        _rectTransform = Object().GetComponentOrNull<RectTransform>();
    if (!_rectTransform) {
        // Asked first, for the new rectangle moves the object to the parent's middle, which need not be its pivot.
        const bool wasPlaced = Vector2(Object().LocalPosition()) != Vector2(0);
        _rectTransform = Object().AddComponent<RectTransform>();
        if (!wasPlaced)
            _rectTransform->Stretch();
    }
    return *_rectTransform;
}

void CanvasElement::OnEnabled()
{
    GetRectTransform();
    Canvas::TellRestructured(Object());
}

void CanvasElement::OnDisabled()
{
    if (_canvas)
        _canvas->Restructure();
    _canvas.Reset();
}

void CanvasElement::OnParentChanged()
{
    CanvasElement::OnDisabled();
    CanvasElement::OnEnabled();
}

void CanvasElement::Redraw()
{
    if (_canvas)
        _canvas->_changed = true;
}

} // namespace Engine
