#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/TransformConfig.h"

namespace Game {

/// What stands still around the rooms: ground, streets, landscape, and the bus.
struct LevelEnvironmentConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    /// Where the bus stands once it has arrived.
    TransformConfig BusConfig;
};
BOOST_DESCRIBE_STRUCT(LevelEnvironmentConfig, (BaseConfig), (Position, Rotation, TemplateLink, BusConfig))

} // namespace Game
