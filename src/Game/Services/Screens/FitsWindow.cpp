/*
 * Scales a screen down until its panel and the active buttons on it fit the window's height, and
 * never scales it above 1. Each late update compares the panel's rect and the window's height with
 * the last measured ones; only a difference, or a cleared `_isMeasured`, leads on to `Content` and
 * `ScaleTo`. `Content` starts from the stored `_panel`, so that has to be written first.
 */
#include "Game/Services/Screens/FitsWindow.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void FitsWindow::LateUpdate()
{
    const auto& panel = Object().GetComponent<RectTransform>();
    const Rect rect = panel.GetRect();
    const float windowHeight = _screen->Object().Parent()->GetComponent<RectTransform>().GetRect().Height();
    const bool isSame = _isMeasured && rect == _panel && windowHeight == _windowHeight;
    // One that hangs at the window's edges would follow them, for they move away as it shrinks.
    constexpr float Middle = 0.5f;
    if (isSame || panel.AnchorMin().y != Middle || panel.AnchorMax().y != Middle)
        return;
    _isMeasured = true;
    _panel = rect;
    _windowHeight = windowHeight;

    constexpr float Margin = 16;
    const Rect content = Content();
    const float middle = Object().LocalPosition().y;
    // The farther edge counts, for both must fit. Content from -300 to 200 with the panel at -20
    // reaches 320; a window 600 high leaves 284, which gives a scale of 0.8875.
    const float reach = std::max(content.max.y + middle, -content.min.y - middle);
    const float room = windowHeight / 2 - Margin;
    const float scale = reach > 0 ? std::min(1.f, room / reach) : 1;
    if (scale != _screen->Object().LocalScale().x)
        ScaleTo(scale);
}

Rect FitsWindow::Content() const
{
    Rect content = _panel;
    for (const SceneObject* child : Object().Children()) {
        // The rest may be cut off: shadows, and light.
        if (!child->IsActive() || !child->GetComponentOrNull<Button>())
            continue;
        const Rect rect = child->GetComponent<RectTransform>().GetRect();
        const Vector2 place(child->LocalPosition());
        content = {glm::min(content.min, rect.min + place), glm::max(content.max, rect.max + place)};
    }
    return content;
}

void FitsWindow::ScaleTo(float scale)
{
    // All else still reaches the window's edges.
    const Vector2 window = _screen->Object().Parent()->GetComponent<RectTransform>().GetRect().Size();
    // At scale 0.8 a window 1000 wide gets 125 more on either side, and 1250 times 0.8 is 1000
    // again.
    const Vector2 beyond = window * (1 / scale - 1) / 2.f;
    _screen->SetOffsetMin(-beyond);
    _screen->SetOffsetMax(beyond);
    _screen->Object().SetLocalScale(Vector3(scale));
}

} // namespace Game
