#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Values/ItemCarrierType.h"

namespace Game {

/// A spot where carriers take items.
struct ItemsProviderConfig : BaseConfig {
    float TimeToGetItems = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    /// None means every carrier.
    std::optional<std::vector<ItemCarrierType>> CarrierTypes;
    bool IsNeedToShowCircle = false;
};
BOOST_DESCRIBE_STRUCT(ItemsProviderConfig, (BaseConfig),
                      (TimeToGetItems, Position, Rotation, TemplateLink, CarrierTypes, IsNeedToShowCircle))

} // namespace Game
