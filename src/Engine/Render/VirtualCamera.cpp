/*
 * Moves a camera's object after its targets and tells the result as a shot. Advance places the
 * camera first, since the aim depends on where it stands, and looks from there. The lag lives in
 * three optionals from frame to frame; once ForgetLag empties them, the next Advance jumps to the
 * targets.
 */
#include "Engine/Render/VirtualCamera.h"

#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

template <class T>
T CatchUp(std::optional<T>& lagging, T target, float share)
{
    return *(lagging = lagging ? Lerp(*lagging, target, share) : target);
}

/// Upright, and such that what lies in `direction` is seen along `ray`, which is in the camera's own axes.
Quaternion Aim(Vector3 direction, Vector3 ray)
{
    direction = Normalized(direction);
    ray = Normalized(ray);
    // Pitch alone decides the height of the turned ray, so it is solved first. With the ray
    // straight ahead, a direction 45 degrees down gives a pitch of 45. The clamp covers directions
    // steeper than the ray can reach.
    const float pitch =
        std::atan2(ray.y, ray.z) - std::asin(glm::clamp(direction.y / std::hypot(ray.y, ray.z), -1.f, 1.f));
    const float ahead = ray.y * std::sin(pitch) + ray.z * std::cos(pitch);
    const float yaw = std::atan2(direction.x, direction.z) - std::atan2(ray.x, std::abs(ahead));
    return Euler(glm::degrees(Vector3(pitch, yaw, 0)));
}

} // namespace

void VirtualCamera::OnEnabled()
{
    _roster.Join();
    ForgetLag();
}

void VirtualCamera::ForgetLag()
{
    _followed.reset();
    _lookedAt.reset();
    _placedAt.reset();
}

Shot VirtualCamera::Advance(float seconds)
{
    // Does not depend on the frame rate: with a damping of 0.5, two steps of 0.25 seconds each
    // leave a tenth, together the same hundredth as one of 0.5.
    const float share = _damping > 0 ? 1 - std::pow(0.01f, seconds / _damping) : 1;
    Pose pose = Object().GetPose();
    Vector3 subject = pose.position;
    if (_follow) {
        subject = CatchUp(_followed, _follow->Position(), share);
        pose.position = subject + _followOffset;
    }
    if (_lookAt) {
        subject = CatchUp(_lookedAt, _lookAt->Position(), share);
        // From screen position to -1 to 1 with y up: (0.5, 0.4) becomes (0, 0.2).
        const Vector2 offCenter = (CatchUp(_placedAt, _screenPosition, share) - 0.5f) * Vector2(2, -2);
        pose.rotation = Aim(subject - pose.position, Vector3(offCenter * Camera::HalfViewSize(_fieldOfView), 1));
    }
    Object().SetPose(pose);
    return {subject, pose.rotation, glm::conjugate(pose.rotation) * (pose.position - subject), _fieldOfView};
}

} // namespace Engine
