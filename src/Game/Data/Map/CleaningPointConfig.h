#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// Dirt that a prisoner leaves behind.
struct CleaningPointConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    /// Where a cleaner stands.
    Vector3 InteractionPosition;
    AssetLink<Template> TemplateLink;
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(CleaningPointConfig, (BaseConfig),
                      (Position, Rotation, InteractionPosition, TemplateLink, ActionPointConfig))

} // namespace Game
