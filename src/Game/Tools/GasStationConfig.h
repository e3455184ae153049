/*
 * Describes one gas station: its template, its place and rotation, and its action point.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Player/ActionPointConfig.h"

namespace Game {

struct GasStationConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    // The type needs its namespace here, because the member has the same name.
    Game::ActionPointConfig ActionPointConfig;
};
// A new field must be listed here too, or code that goes by the description won't see it.
BOOST_DESCRIBE_STRUCT(GasStationConfig, (BaseConfig), (TemplateLink, Position, Rotation, ActionPointConfig))

} // namespace Game
