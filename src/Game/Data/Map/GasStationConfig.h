/*
 * Places the gas station and its action point, which is a plain member and so part of every
 * station.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct GasStationConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(GasStationConfig, (BaseConfig), (TemplateLink, Position, Rotation, ActionPointConfig))

} // namespace Game
