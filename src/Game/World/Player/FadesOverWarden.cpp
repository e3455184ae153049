#include "Game/World/Player/FadesOverWarden.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Player/PlayerService.h"

namespace Game {

void FadesOverWarden::LateUpdate()
{
    constexpr float SeeThroughAlpha = 0.25f;
    constexpr float FadeSeconds = 0.2f;
    const float alpha = MoveTowards(_alpha, HidesWarden() ? SeeThroughAlpha : 1, Clock::Delta() / FadeSeconds);
    if (std::exchange(_alpha, alpha) != alpha)
        Object().GetComponent<CanvasGroup>().SetAlpha(alpha);
}

bool FadesOverWarden::HidesWarden() const
{
    // In units of the canvas, around his middle.
    constexpr float HalfOfHim = 24;
    const Camera* camera = Camera::MainOrNull();
    if (!camera)
        return false;
    const Vector2 size = Object().GetComponent<RectTransform>().GetRect().Size();
    const Vector2 disc(0, size.y - size.x / 2);
    const Vector2 warden(camera->WorldToScreenPoint(_player->FollowedPosition() + Axis::Up));
    const Vector2 way = (warden - Vector2(Object().Position())) / Canvas::ScaleFactor() - disc;
    return glm::length(way) < size.x / 2 + HalfOfHim;
}

} // namespace Game
