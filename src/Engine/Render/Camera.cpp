/*
 * Converts points between world, viewport and screen, and makes the matrix for drawing. Everything
 * rests on `HalfViewSize`, so picking and drawing agree on what the screen shows.
 */
#include "Engine/Render/Camera.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"

#include <glm/gtc/matrix_transform.hpp>

#include <stdexcept>

namespace Engine {

Camera& Camera::Main()
{
    if (Camera* camera = MainOrNull())
        return *camera;
    throw std::logic_error("No Camera is running");
}

// The clamp keeps the half angle below 90 degrees, where the tangent has no bound. At 90 degrees,
// a screen as high as `DefaultHeight * Scale()` gives a half height of 1.
Vector2 Camera::HalfViewSize(float fieldOfView)
{
    const float upright = std::tan(glm::radians(glm::clamp(fieldOfView, 1.f, 179.f)) / 2);
    return upright * Screen::Size() / (Screen::DefaultHeight * Screen::Scale());
}

Vector3 Camera::WorldToViewportPoint(Vector3 world) const
{
    const Vector3 seen = glm::conjugate(Object().Rotation()) * (world - Object().Position());
    // A point level with the camera has no projection, so the centre stands in for a division by
    // zero.
    if (seen.z == 0)
        return {0.5f, 0.5f, 0};
    return {0.5f + Vector2(seen) / (2 * seen.z * HalfViewSize(_fieldOfView)), seen.z};
}

Vector3 Camera::WorldToScreenPoint(Vector3 world) const
{
    return WorldToViewportPoint(world) * Vector3(Screen::Size(), 1);
}

Vector3 Camera::ViewportToWorldPoint(Vector3 viewport) const
{
    const Vector3 seen = Vector3((2.f * Vector2(viewport) - 1.f) * HalfViewSize(_fieldOfView), 1) * viewport.z;
    return Object().Position() + Object().Rotation() * seen;
}

Vector3 Camera::ScreenToWorldPoint(Vector3 screen) const
{
    return ViewportToWorldPoint(screen / Vector3(Screen::Size(), 1));
}

Matrix Camera::WorldToClip() const
{
    const Vector2 half = HalfViewSize(_fieldOfView);
    const Matrix view = glm::translate(glm::mat4_cast(glm::conjugate(Object().Rotation())), -Object().Position());
    // The angle is taken back from `half.y`, not from `_fieldOfView`, since the window's shape has
    // changed it.
    return glm::perspectiveLH_NO(2 * std::atan(half.y), half.x / half.y, _nearPlane, _farPlane) * view;
}

} // namespace Engine
