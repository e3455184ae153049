#pragma once

#include "Engine/Animation/Tween.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <optional>

namespace Engine {
class Camera;
class VirtualCamera;
} // namespace Engine

namespace Game {

/// The camera of a mode, and the virtual camera by which it follows its target.
class LevelCameraView final : public DisposableComponent {
public:
    /// While a command runs, no camera of a room may take over: give those a priority below this.
    static constexpr int CommandPriority = 5;

    void BuildView(SceneObject& cameraTarget);

    void SetTarget(SceneObject& target);
    /// Turns the virtual camera toward its target now, before it has been through a frame.
    void SetCameraRotation();
    void UpdateCameraState(bool isFollowPlayer);

    void StartZoom(float zoomScale);
    void FinishZoom();

    Engine::Camera& Camera() const { return *_camera; }

private:
    void ZoomTo(float fieldOfView, float screenY);

    Ref<VirtualCamera> _virtualCamera;
    BOOST_DESCRIBE_CLASS(LevelCameraView, (DisposableComponent), (), (), (_virtualCamera))

    Ref<Engine::Camera> _camera;
    int _basePriority = 0;
    /// The field of view to go back to, during a zoom.
    std::optional<float> _baseZoom;
    Tween _zoomTween;
};

void RegisterCameraComponents();

} // namespace Game
