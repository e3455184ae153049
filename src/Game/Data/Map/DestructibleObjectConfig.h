#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// One piece of rubble.
struct DestructibleObjectConfig : BaseConfig {
    /// The id was given by hand.
    bool OverrideID = true;
    AssetLink<Template> TemplateLink;
    /// Its kind: the key of its `DestructibleObjectData`.
    std::string OriginalObjectID;
    Vector3 Position;
    Quaternion Rotation;
    /// The bits of the pieces that lie on it, and must go first.
    std::vector<int> ObjectsDestroyedConditionInfo;
    /// Half the size of its box.
    Vector3 BoundsExtents;
    /// Its bit in the level's mask of destroyed objects.
    int BitIndex = -1;
};
BOOST_DESCRIBE_STRUCT(DestructibleObjectConfig, (BaseConfig),
                      (OverrideID, TemplateLink, OriginalObjectID, Position, Rotation, ObjectsDestroyedConditionInfo,
                       BoundsExtents, BitIndex))

} // namespace Game
