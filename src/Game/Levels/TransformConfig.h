/*
 * A placement on top of BaseConfig; reflection sees only the members that BOOST_DESCRIBE_STRUCT
 * lists.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"

namespace Game {

struct TransformConfig : BaseConfig {
    Vector3 Position;
    Vector3 LocalScale{1};
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(TransformConfig, (BaseConfig), (Position, LocalScale, Rotation))

} // namespace Game
