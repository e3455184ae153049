/*
 * Draws boxes and labels anew in every frame, on scene objects that are used again. `LateUpdate`
 * calls the derived `Draw`, whose boxes, labels and measurements each take the next graphic from a
 * pool, and then hides those left over. Areas come in 1080ths of the screen's height and are
 * turned into canvas units, and `Measure` turns its result back.
 */
#include "Game/Debug/Console/DebugOverlay.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Scene/Template.h"
#include "Engine/Window/Screen.h"

#include <cmath>

namespace Game {

namespace {

/// Of one unit of an overlay.
float Pixels()
{
    // On a screen 2160 pixels high, one unit is 2 pixels.
    return Screen::Size().y / 1080;
}

float CanvasUnits()
{
    return Pixels() / Canvas::ScaleFactor();
}

} // namespace

template <class Graphic>
Graphic& DebugOverlay::Pool<Graphic>::Take(SceneObject& parent)
{
    // A pool grows only when all its graphics are taken, so it holds as many as the fullest frame
    // needed.
    if (used == graphics.size()) {
        SceneObject& object = SceneObject::Create(std::to_string(used), &parent);
        graphics.emplace_back(object.AddComponent<Graphic>())->SetCatchesTouches(false);
    }
    Graphic& graphic = *graphics[used++];
    graphic.Object().SetActive(true);
    return graphic;
}

template <class Graphic>
void DebugOverlay::Pool<Graphic>::HideUnused()
{
    // Also restarts the count for the next frame. With 5 graphics and 3 used, it hides those at 3
    // and 4.
    for (size_t unused = std::exchange(used, 0); unused < graphics.size(); ++unused)
        graphics[unused]->Object().SetActive(false);
}

SceneObject& DebugOverlay::CreateCanvas(BaseDisposable& owner, std::string name)
{
    SceneObject& object = *Instantiate(owner, "Debug/Overlay");
    object.SetName(std::move(name));
    return object;
}

float DebugOverlay::ScreenWidth()
{
    return ScreenHeight * Screen::Aspect();
}

void DebugOverlay::LateUpdate()
{
    Draw();
    _boxes.HideUnused();
    _labels.HideUnused();
}

void DebugOverlay::Box(Area area, Color color)
{
    Image& box = _boxes.Take(Object().Find("Boxes"));
    box.SetColor(color);
    box.GetRectTransform().Place(Vector2(area.x, area.y) * CanvasUnits(),
                                 Vector2(area.width, area.height) * CanvasUnits());
}

void DebugOverlay::Label(Area area, std::string_view text, const Style& style)
{
    Text& label = TakeLabel(text, style);
    label.SetColor(style.color);
    label.GetRectTransform().Place(Vector2(area.x, area.y) * CanvasUnits(),
                                   Vector2(area.width, area.height) * CanvasUnits());
}

Vector2 DebugOverlay::Measure(std::string_view text, const Style& style)
{
    // The ruler is a pooled label made transparent, and stays taken until the frame's end.
    Text& ruler = TakeLabel(text, {.size = style.size});
    ruler.SetColor(Color().WithAlpha(0));
    return ruler.PreferredSize() / CanvasUnits();
}

Text& DebugOverlay::TakeLabel(std::string_view text, const Style& style)
{
    Text& label = _labels.Take(Object().Find("Labels"));
    label.SetReadsMarks(false);
    label.SetText(text);
    // Rounded to whole pixels, and at least one: a size of 20 on a screen 720 high is 13.3 pixels,
    // so 13.
    label.SetFontSize(std::max(std::nearbyint(style.size * Pixels()), 1.f) / Canvas::ScaleFactor());
    label.SetAlignment(style.align, style.verticalAlign);
    label.SetWraps(style.wraps);
    return label;
}

} // namespace Game
