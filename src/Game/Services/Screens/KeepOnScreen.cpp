#include "Game/Services/Screens/KeepOnScreen.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"

namespace Game {

void KeepOnScreen::LateUpdate()
{
    const Rect seen = _content->ScreenRect();
    const Vector2 margin(Screen::Size().y / 100);
    const Vector2 upper = Screen::Size() * Vector2(1, 1 - _headroom) - margin;
    const Vector2 shift = glm::max(margin - (seen.min - _shift), 0.f) + glm::min(upper - (seen.max - _shift), 0.f);

    // Only a real move is written, for each has the whole canvas worked out again.
    constexpr float SmallestMove = 0.1f;
    if (glm::distance(shift, _shift) > SmallestMove)
        Object().SetPosition(Object().Position() + Vector3(shift - std::exchange(_shift, shift), 0));
}

} // namespace Game
