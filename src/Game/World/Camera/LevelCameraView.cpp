#include "Game/World/Camera/LevelCameraView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

namespace {

constexpr float ZoomSeconds = 0.5f;

// Where the target is on the screen, from the top. A zoom leaves room for a popup below it.
constexpr float UsualScreenY = 0.5f;
constexpr float ZoomedScreenY = 0.4f;

} // namespace

void LevelCameraView::BuildView(SceneObject& cameraTarget)
{
    _camera = Object().GetComponentInChildren<Engine::Camera>();
    _basePriority = _virtualCamera->Priority();
    SetTarget(cameraTarget);
    SetCameraRotation();
}

void LevelCameraView::SetTarget(SceneObject& target)
{
    _virtualCamera->SetFollow(target);
    _virtualCamera->SetLookAt(target);
}

void LevelCameraView::SetCameraRotation()
{
    _virtualCamera->Object().SetRotation(LookRotation(-_virtualCamera->FollowOffset()));
}

void LevelCameraView::UpdateCameraState(bool isFollowPlayer)
{
    _virtualCamera->SetPriority(isFollowPlayer ? _basePriority : CommandPriority);
}

void LevelCameraView::StartZoom(float zoomScale)
{
    // On the way back from the last zoom, the lens is not at its base yet.
    _zoomTween.Complete();
    if (!_baseZoom)
        _baseZoom = _virtualCamera->FieldOfView();
    ZoomTo(*_baseZoom / zoomScale, ZoomedScreenY);
}

void LevelCameraView::FinishZoom()
{
    if (!_baseZoom)
        return;

    _zoomTween.Complete();
    ZoomTo(*std::exchange(_baseZoom, std::nullopt), UsualScreenY);
}

void LevelCameraView::ZoomTo(float fieldOfView, float screenY)
{
    _zoomTween = Tweens::Property<&VirtualCamera::FieldOfView, &VirtualCamera::SetFieldOfView>(
        *_virtualCamera, fieldOfView, ZoomSeconds);
    _virtualCamera->SetScreenPosition({_virtualCamera->ScreenPosition().x, screenY});
}

void RegisterCameraComponents()
{
    RegisterComponent<LevelCameraView>();
}

} // namespace Game
