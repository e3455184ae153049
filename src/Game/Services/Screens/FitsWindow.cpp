#include "Game/Services/Screens/FitsWindow.h"

#include "Engine/Scene/SceneObject.h"

namespace Game {

void FitsWindow::LateUpdate()
{
    // One that follows the window's height has its size from there.
    if (!_panel || _panel->AnchorMin().y != _panel->AnchorMax().y)
        return;

    constexpr float Margin = 16;
    const Rect panel = _panel->GetRect();
    const float middle = _panel->Object().LocalPosition().y;
    const float reach = std::max(panel.max.y + middle, -panel.min.y - middle);
    const float room = Object().Parent()->GetComponent<RectTransform>().GetRect().Height() / 2 - Margin;
    const float scale = reach > 0 ? std::min(1.f, room / reach) : 1;

    constexpr float SmallestChange = 0.001f;
    if (std::abs(scale - Object().LocalScale().x) > SmallestChange)
        ScaleTo(scale);
}

void FitsWindow::ScaleTo(float scale)
{
    // All else still reaches the window's edges.
    const Vector2 window = Object().Parent()->GetComponent<RectTransform>().GetRect().Size();
    const Vector2 beyond = window * (1 / scale - 1) / 2.f;
    auto& rect = Object().GetComponent<RectTransform>();
    rect.SetOffsetMin(-beyond);
    rect.SetOffsetMax(beyond);
    Object().SetLocalScale(Vector3(scale));
}

} // namespace Game
