/*
 * Marks where an item pickup lies, with no field for its kind.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct ItemPickupConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(ItemPickupConfig, (BaseConfig), (Position, Rotation))

} // namespace Game
