#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// The fog over closed ground.
struct FogOfDestructibleConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    /// One destroyed piece lifts it. Else all of them must go.
    bool IsOnlyOneObjectNeeded = false;
    std::vector<std::string> DestructibleObjectsToHide;
};
BOOST_DESCRIBE_STRUCT(FogOfDestructibleConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, IsOnlyOneObjectNeeded, DestructibleObjectsToHide))

} // namespace Game
