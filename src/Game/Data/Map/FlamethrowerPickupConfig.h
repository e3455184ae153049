/*
 * Marks where a flamethrower pickup lies; it has no field for a template.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct FlamethrowerPickupConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(FlamethrowerPickupConfig, (BaseConfig), (Position, Rotation))

} // namespace Game
