#include "Game/World/Camera/SharedFollowCamera.h"

#include "Game/World/Camera/LevelCameraService.h"

namespace Game {

void SharedFollowCamera::FollowSharedFollowCameraCommand(Vector3 position)
{
    if (!_followCameraCommand) {
        SceneObject& anchor = SceneObject::Create("hack_temp_tutorial_go");
        anchor.EndWith(*this);
        _followCameraCommand = std::make_shared<FollowCameraCommand>(anchor);
        _camera.Follow(_followCameraCommand);
    }
    _followCameraCommand->Target->SetPosition(position);
}

Guard SharedFollowCamera::FollowWhileHeld(Vector3 position)
{
    FollowSharedFollowCameraCommand(position);
    return MakeGuard(*this, [this, guard = ++_newestGuard] {
        if (guard == _newestGuard)
            RevokeSharedFollowCameraCommandIfExist();
    });
}

void SharedFollowCamera::RevokeSharedFollowCameraCommandIfExist()
{
    if (const auto command = std::exchange(_followCameraCommand, nullptr)) {
        command->Revoke();
        if (command->Target)
            command->Target->Destroy();
    }
}

} // namespace Game
