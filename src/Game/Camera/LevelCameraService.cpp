/*
 * Builds the camera objects of a level under one root: a target, a virtual camera that follows it,
 * and the real camera with its rig.
 */
#include "Game/Camera/LevelCameraService.h"

#include "Engine/Container/Inject.h"
#include "Engine/Render/CameraRig.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Levels/LevelConfig.h"

namespace Game {

LevelCameraService::LevelCameraService(const CameraContent& content, PlayerService& player, BlockerService& blockers,
                                       IAudioService& audio)
    : _content(content), _player(player), _blockers(blockers), _audio(audio)
{
}

// NOT BUILT YET. It looks at the place where the warden starts, and runs no commands.
void LevelCameraService::BuildLevel()
{
    SceneObject& root = SceneObject::Create("LevelCamera");
    // Ties the objects to the life of this service. The three objects below are children of the
    // root, so they go with it.
    root.EndWith(*this);
    _followTarget = SceneObject::Create("Target", &root);
    // Needs a `LevelConfig` that can be injected at this moment. The position is set once and not
    // updated here.
    _followTarget->SetPosition(Inject<LevelConfig>()->PlayerStartPosition);

    auto& shot = SceneObject::Create("Follow", &root).AddComponent<VirtualCamera>();
    // Following and looking at the same object means that moving the target is enough to steer the
    // shot.
    shot.SetFollow(_followTarget);
    shot.SetLookAt(_followTarget);

    SceneObject& camera = SceneObject::Create("Camera", &root);
    camera.AddComponent<Engine::Camera>();
    camera.AddComponent<CameraRig>();
}

} // namespace Game
