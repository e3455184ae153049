#include "Game/Services/Screens/FitsWindow.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void FitsWindow::LateUpdate()
{
    // One that hangs at the window's edges would follow them, for they move away as it shrinks.
    constexpr float Middle = 0.5f;
    if (!_panel || _panel->AnchorMin().y != Middle || _panel->AnchorMax().y != Middle)
        return;

    constexpr float Margin = 16;
    const Rect panel = Content();
    const float middle = _panel->Object().LocalPosition().y;
    const float reach = std::max(panel.max.y + middle, -panel.min.y - middle);
    const float room = Object().Parent()->GetComponent<RectTransform>().GetRect().Height() / 2 - Margin;
    const float scale = reach > 0 ? std::min(1.f, room / reach) : 1;

    constexpr float SmallestChange = 0.001f;
    if (std::abs(scale - Object().LocalScale().x) > SmallestChange)
        ScaleTo(scale);
}

Rect FitsWindow::Content() const
{
    Rect content = _panel->GetRect();
    for (const SceneObject* child : _panel->Object().Children()) {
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
    const Vector2 window = Object().Parent()->GetComponent<RectTransform>().GetRect().Size();
    const Vector2 beyond = window * (1 / scale - 1) / 2.f;
    auto& rect = Object().GetComponent<RectTransform>();
    rect.SetOffsetMin(-beyond);
    rect.SetOffsetMax(beyond);
    Object().SetLocalScale(Vector3(scale));
}

} // namespace Game
