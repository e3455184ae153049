#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Guard.h"

#include <memory>

namespace Game {

class LevelCameraService;
struct FollowCameraCommand;

/// Keeps the camera on a spot that several steps of a tutorial may move in turn, so that it does not return to the
/// warden in between. There is one in each mode.
class SharedFollowCamera final : public BaseDisposable {
public:
    explicit SharedFollowCamera(LevelCameraService& camera) : _camera(camera) {}

    /// Moves the spot. The camera stays there until it is revoked, also beyond the step.
    void FollowSharedFollowCameraCommand(Vector3 position);
    /// The newest guard revokes it.
    [[nodiscard]] Guard FollowWhileHeld(Vector3 position);

    void RevokeSharedFollowCameraCommandIfExist();

private:
    LevelCameraService& _camera;
    std::shared_ptr<FollowCameraCommand> _followCameraCommand;
    int _newestGuard = 0;
};

} // namespace Game
