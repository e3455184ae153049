#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// The sphere in which the player sees an object's tooltip.
struct InteractionTooltipZoneConfig {
    /// Zero if the object has no such zone.
    Vector3 Position;
    Quaternion Rotation;
    float Radius = 0;
    Vector3 Center;
    AssetLink<Engine::Template> Template;
};
BOOST_DESCRIBE_STRUCT(InteractionTooltipZoneConfig, (), (Position, Rotation, Radius, Center, Template))

} // namespace Game
