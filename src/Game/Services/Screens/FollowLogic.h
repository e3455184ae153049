#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <variant>

namespace Engine {
class Camera;
}

namespace Game {

struct FollowPositionData {
    Vector3 InGamePosition;
};

struct FollowTransformData {
    Ref<SceneObject> Target;
    /// In the world.
    Vector3 Offset{};
};

using FollowLogicData = std::variant<FollowPositionData, FollowTransformData>;

namespace PositionInsideCameraFrustumHelper {

/// In front of the camera, and in its view. The margin widens that by a share of its size on every side.
bool IsInsideCamera(const Camera& camera, Vector3 position, float viewportMargin = 0);

} // namespace PositionInsideCameraFrustumHelper

/// Switches an object off while the spot that it belongs to is out of view.
class OffscreenCuller {
public:
    static constexpr float ViewportMargin = 0.1f;

    explicit OffscreenCuller(SceneObject& root) : _root(root) {}

    /// Says whether the spot is in view.
    bool UpdateVisibility(const Camera& camera, Vector3 worldPosition) const;

private:
    Ref<SceneObject> _root;
};

/// As long as it lives, keeps an object of a screen canvas over a spot in the world, and hides it while that is out of
/// view. Without a camera, or when its target has ended, all stays as it is.
class FollowLogic final : public BaseDisposable {
public:
    FollowLogic(FollowLogicData data, SceneObject& uiItemRoot);

private:
    std::optional<Vector3> WorldPosition() const;
    void UpdateFollowPosition();

    FollowLogicData _data;
    Ref<SceneObject> _uiItemRoot;
    OffscreenCuller _culler;
};

} // namespace Game
