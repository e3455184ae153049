/*
 * Places a trigger box that switches a virtual camera on while the player is inside and off when
 * he leaves. The entity decides from the config whether a view is needed at all; the view then
 * sizes its box, picks one of its three cameras, aims it at the level camera's follow target and
 * subscribes to the box.
 */
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Prison_Templates_Level/CameraViewChanger.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

void CameraViewChangerView::BuildView(const CameraViewChangerConfig& config)
{
    auto& box = Object().GetComponent<BoxCollider>();
    box.SetCenter(config.ColliderCenter);
    box.SetSize(config.ColliderSize);

    const Ref<VirtualCamera> camera = CameraFor(config.CameraViewType);
    camera->SetFollow(_levelCamera->CameraFollowTarget());
    camera->SetLookAt(_levelCamera->CameraFollowTarget());

    // Makes the handler for either event. It reacts only to a collider whose own object has a
    // PlayerView, and does nothing once the camera is gone.
    const auto switchTo = [camera](bool active) {
        return [camera, active](Collider& other) {
            if (camera && other.Object().GetComponentOrNull<PlayerView>())
                camera->Object().SetActive(active);
        };
    };
    // The first stay comes with the enter.
    box.OnTriggerStay.Subscribe(*this, switchTo(true));
    box.OnTriggerExit.Subscribe(*this, switchTo(false));
}

Ref<VirtualCamera> CameraViewChangerView::CameraFor(CameraViewType type) const
{
    if (type == CameraViewType::Left)
        return _leftCamera;
    // Whatever is neither Left nor Right ends here. BottomLeft and Top don't, because the entity
    // returns before it creates a view for them.
    return type == CameraViewType::Right ? _rightCamera : _bottomRightCamera;
}

CameraViewChangerEntity::CameraViewChangerEntity(const CameraViewChangerConfig& config)
{
    // These leave the camera as it is. Most rooms have them, and so cost no objects.
    if (config.CameraViewType == CameraViewType::BottomLeft || config.CameraViewType == CameraViewType::Top)
        return;

    Instantiate<CameraViewChangerView>(*this, ResourceMap::Prison_Templates_Level::CameraViewChanger,
                                       Pose{config.Position, config.Rotation})
        ->BuildView(config);
}

} // namespace Game
