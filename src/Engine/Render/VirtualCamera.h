#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/Camera.h"

#include <optional>

namespace Engine {

/// What a camera shows, told from its subject: a blend between two shots swings round the subject, and keeps it in
/// view.
struct Shot {
    Vector3 subject;
    Quaternion rotation;
    /// From the subject to the camera, along the camera's own axes.
    Vector3 away;
    float fieldOfView = 0;

    Pose CameraPose() const { return {subject + rotation * away, rotation}; }
};

/// One way to look at the level. A `CameraRig` moves the real camera to the running one of the highest priority.
/// Without a target to follow or to look at, it keeps its object's position or rotation.
class VirtualCamera final : public Component {
public:
    /// Of equals, the last enabled wins.
    int Priority() const { return _priority; }
    void SetPriority(int priority) { _priority = priority; }

    /// It stays at its offset from this one, along the world's axes. The first frame with a first target is a jump.
    void SetFollow(Ref<SceneObject> target) { _follow = target; }
    Vector3 FollowOffset() const { return _followOffset; }
    void SetFollowOffset(Vector3 offset) { _followOffset = offset; }

    /// It turns so that this one is at its screen position.
    void SetLookAt(Ref<SceneObject> target) { _lookAt = target; }

    /// From 0 to 1, x from the left and y from the top: (0.5, 0.4) is a little above the middle.
    Vector2 ScreenPosition() const { return _screenPosition; }
    void SetScreenPosition(Vector2 position) { _screenPosition = position; }

    float FieldOfView() const { return _fieldOfView; }
    void SetFieldOfView(float degrees) { _fieldOfView = degrees; }

private:
    friend class CameraRig;

    void OnEnabled() override;
    void OnDisabled() override { _roster.Leave(); }

    /// Moves its object on by that much time.
    Shot Advance(float seconds);
    void ForgetLag();

    int _priority = 0;
    Ref<SceneObject> _follow;
    Ref<SceneObject> _lookAt;
    Vector3 _followOffset{0, 21.7f, -18.2f};
    Vector2 _screenPosition{0.5f};
    /// The seconds it takes to make up all but a hundredth of a target's move. 0 follows rigidly.
    float _damping = 0.5f;
    float _fieldOfView = Camera::UsualFieldOfView;
    BOOST_DESCRIBE_CLASS(VirtualCamera, (Component), (), (),
                         (_priority, _follow, _lookAt, _followOffset, _screenPosition, _damping, _fieldOfView))

    // How far it has caught up. All lag alike, so it does not sway when it follows what it looks at.
    std::optional<Vector3> _followed;
    std::optional<Vector3> _lookedAt;
    std::optional<Vector2> _placedAt;

    Roster<VirtualCamera> _roster{*this};
};

} // namespace Engine
