/*
 * Declares the trigger box that changes the camera, as an entity that creates it and a view that
 * holds the box's cameras and reacts to the player.
 */
#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"

namespace Engine {
class VirtualCamera;
}

namespace Game {

class LevelCameraService;

class CameraViewChangerView final : public Component {
public:
    void BuildView(const CameraViewChangerConfig& config);

private:
    Ref<VirtualCamera> CameraFor(CameraViewType type) const;

    Ref<VirtualCamera> _leftCamera;
    Ref<VirtualCamera> _rightCamera;
    Ref<VirtualCamera> _bottomRightCamera;
    BOOST_DESCRIBE_CLASS(CameraViewChangerView, (Component), (), (), (_leftCamera, _rightCamera, _bottomRightCamera))

    Inject<LevelCameraService> _levelCamera;
};

/// A box in which the camera looks at the player from another side.
class CameraViewChangerEntity final : public BaseDisposable {
public:
    // For the BottomLeft and Top types it stays an empty entity, without a view.
    explicit CameraViewChangerEntity(const CameraViewChangerConfig& config);
};

} // namespace Game
