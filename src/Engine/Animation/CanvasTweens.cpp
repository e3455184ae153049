/*
 * Builds tweens for canvas components by handing `Property` a getter and a setter as template
 * arguments, together with the component, the end value and the seconds. No start value is passed,
 * so a caller gives just the goal. The type of the tween follows the property: a vector, a number
 * or a color. The header merely declares the component classes, so their full headers are needed
 * here to name the members.
 */
#include "Engine/Animation/CanvasTweens.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"

namespace Engine::Tweens {

ValueTween<Vector2> AnchoredPosition(RectTransform& rect, Vector2 end, float seconds)
{
    return Property<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(rect, end, seconds);
}

// Uses the same two accessors as the tween of the whole vector; the coordinate picks one number
// out of it, which is why this tween holds a float.
ValueTween<float> AnchoredPosition(RectTransform& rect, Coordinate coordinate, float end, float seconds)
{
    return Property<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(rect, coordinate, end,
                                                                                           seconds);
}

ValueTween<Vector2> SizeDelta(RectTransform& rect, Vector2 end, float seconds)
{
    return Property<&RectTransform::SizeDelta, &RectTransform::SetSizeDelta>(rect, end, seconds);
}

ValueTween<Vector2> Size(RectTransform& rect, Vector2 end, float seconds)
{
    return Property<&RectTransform::Size, &RectTransform::SetSize>(rect, end, seconds);
}

ValueTween<Vector2> PreferredSize(LayoutElement& element, Vector2 end, float seconds)
{
    return Property<&LayoutElement::PreferredSize, &LayoutElement::SetPreferredSize>(element, end, seconds);
}

ValueTween<float> Fade(CanvasGroup& group, float alpha, float seconds)
{
    return Property<&CanvasGroup::Alpha, &CanvasGroup::SetAlpha>(group, alpha, seconds);
}

// The overload is chosen by the component's type, so a group and a single graphic fade through
// their own alpha.
ValueTween<float> Fade(Graphic& graphic, float alpha, float seconds)
{
    return Property<&Graphic::Alpha, &Graphic::SetAlpha>(graphic, alpha, seconds);
}

ValueTween<Color> Tint(Graphic& graphic, Color end, float seconds)
{
    return Property<&Graphic::GetColor, &Graphic::SetColor>(graphic, end, seconds);
}

ValueTween<float> FillAmount(Image& image, float end, float seconds)
{
    return Property<&Image::FillAmount, &Image::SetFillAmount>(image, end, seconds);
}

ValueTween<float> FontSize(Text& text, float end, float seconds)
{
    return Property<&Text::FontSize, &Text::SetFontSize>(text, end, seconds);
}

ValueTween<Vector4> Padding(RectMask& mask, Vector4 end, float seconds)
{
    return Property<&RectMask::Padding, &RectMask::SetPadding>(mask, end, seconds);
}

} // namespace Engine::Tweens
