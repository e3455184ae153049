/*
 * Turns a spot in the world into a pixel and moves an object of the canvas there, once a frame
 * after the late updates. `WorldPosition` yields the spot, the culler switches the object on or
 * off by it, and only a visible one is then moved. The subscription is bound to the `FollowLogic`
 * and ends with it.
 */
#include "Game/Services/Screens/FollowLogic.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Render/Camera.h"

namespace Game {

bool PositionInsideCameraFrustumHelper::IsInsideCamera(const Camera& camera, Vector3 position, float viewportMargin)
{
    const Vector3 point = camera.WorldToViewportPoint(position);
    const auto isInside = [&](float share) { return share >= -viewportMargin && share <= 1 + viewportMargin; };
    // A point behind the camera can also project between 0 and 1, so its depth has to be asked
    // too. With a margin of 0.1, shares from -0.1 to 1.1 count as inside.
    return point.z > 0 && isInside(point.x) && isInside(point.y);
}

bool OffscreenCuller::UpdateVisibility(const Camera& camera, Vector3 worldPosition) const
{
    const bool visible = PositionInsideCameraFrustumHelper::IsInsideCamera(camera, worldPosition, ViewportMargin);
    if (_root && _root->IsActive() != visible)
        _root->SetActive(visible);
    return visible;
}

FollowLogic::FollowLogic(FollowLogicData data, SceneObject& uiItemRoot)
    : _data(std::move(data)), _uiItemRoot(uiItemRoot), _culler(uiItemRoot)
{
    // After the camera has moved. Any earlier, the bubble would trail a frame behind its spot.
    FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*this, [this] { UpdateFollowPosition(); });
}

std::optional<Vector3> FollowLogic::WorldPosition() const
{
    if (const auto* fixed = std::get_if<FollowPositionData>(&_data))
        return fixed->InGamePosition;

    const auto& moving = std::get<FollowTransformData>(_data);
    if (!moving.Target)
        return std::nullopt;
    return moving.Target->Position() + moving.Offset;
}

void FollowLogic::UpdateFollowPosition()
{
    const Camera* camera = Camera::MainOrNull();
    const std::optional<Vector3> spot = WorldPosition();
    // The culler runs within this condition and has to stay ahead of the move: an object that
    // comes back into view is switched on and placed in the same call.
    if (!camera || !spot || !_culler.UpdateVisibility(*camera, *spot) || !_uiItemRoot)
        return;

    // Only a real move is written, for each has the whole canvas worked out again.
    constexpr float SmallestMove = 0.01f;
    const Vector2 pixel(camera->WorldToScreenPoint(*spot));
    if (glm::distance(pixel, Vector2(_uiItemRoot->Position())) > SmallestMove)
        _uiItemRoot->SetPosition(Vector3(pixel, 0));
}

} // namespace Game
