#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct TransformConfig : BaseConfig {
    Vector3 Position;
    Vector3 LocalScale{1};
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(TransformConfig, (BaseConfig), (Position, LocalScale, Rotation))

} // namespace Game
