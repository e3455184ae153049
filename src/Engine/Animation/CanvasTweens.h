#pragma once

#include "Engine/Animation/Tweens.h"

namespace Engine {

class CanvasGroup;
class Graphic;
class Image;
class LayoutElement;
class RectMask;
class RectTransform;
class Text;

/// Tweens for the canvas, each owned by the component that it changes. Scale and turn the scene object itself.
namespace Tweens {

ValueTween<Vector2> AnchoredPosition(RectTransform& rect, Vector2 end, float seconds);
/// Along `X` or `Y`.
ValueTween<float> AnchoredPosition(RectTransform& rect, Coordinate coordinate, float end, float seconds);

ValueTween<Vector2> SizeDelta(RectTransform& rect, Vector2 end, float seconds);
/// Its real width and height, whatever its anchors are.
ValueTween<Vector2> Size(RectTransform& rect, Vector2 end, float seconds);
ValueTween<Vector2> PreferredSize(LayoutElement& element, Vector2 end, float seconds);

ValueTween<float> Fade(CanvasGroup& group, float alpha, float seconds);
/// Of an image or a text.
ValueTween<float> Fade(Graphic& graphic, float alpha, float seconds);
ValueTween<Color> Tint(Graphic& graphic, Color end, float seconds);

ValueTween<float> FillAmount(Image& image, float end, float seconds);
ValueTween<float> FontSize(Text& text, float end, float seconds);
ValueTween<Vector4> Padding(RectMask& mask, Vector4 end, float seconds);

} // namespace Tweens

} // namespace Engine
