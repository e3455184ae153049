/*
 * Settles the colour a graphic is painted in: its tint, else its named theme colour, else the
 * default, with the alpha multiplied by `_alpha`.
 */
#include "Engine/Canvas/Graphic.h"

#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Theme.h"

namespace Engine {

Color Graphic::GetColor() const
{
    const Color color = _tint ? *_tint : _color.empty() ? DefaultColor() : Theme::ColorOf(_color);
    return color.WithAlpha(color.a * _alpha);
}

void Graphic::SetColor(Color color)
{
    Change(_tint, std::optional(color.WithAlpha(1)));
    SetAlpha(color.a);
}

void Graphic::OnCreated()
{
    if (const std::string name = std::exchange(_color, {}); !name.empty() && !_tint) {
        const Color color = Theme::ColorOf(name);
        // The tint is stored opaque, so the alpha of the named colour moves into `_alpha`: 0.5
        // times 0.5 gives 0.25.
        SetColor(color.WithAlpha(color.a * _alpha));
    }
}

Rect Graphic::TouchRect() const
{
    return GetRectTransform().GetRect().Inset(Vector4(-_touchMargin));
}

} // namespace Engine
