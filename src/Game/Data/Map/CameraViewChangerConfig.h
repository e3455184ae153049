#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

enum class CameraViewType { Left, Right, BottomRight, BottomLeft, Top };
BOOST_DESCRIBE_ENUM(CameraViewType, Left, Right, BottomRight, BottomLeft, Top)

/// A box in which the camera takes another view. `BottomLeft` and `Top` leave it as it is.
struct CameraViewChangerConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    Vector3 ColliderCenter;
    Vector3 ColliderSize;
    Game::CameraViewType CameraViewType = Game::CameraViewType::Top;
};
BOOST_DESCRIBE_STRUCT(CameraViewChangerConfig, (BaseConfig),
                      (Position, Rotation, ColliderCenter, ColliderSize, CameraViewType))

} // namespace Game
