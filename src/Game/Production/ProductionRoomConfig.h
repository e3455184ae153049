/*
 * Holds the data of a production hall and of the stages it goes through. The hall has one place
 * and one template, while each stage brings its own destructible objects.
 */
#pragma once

#include "Game/Destruction/DestructibleObjectConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"
#include "Game/Zones/CameraViewChangerConfig.h"

namespace Game {

struct ProductionRoomStageConfig : BaseStageConfig {
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(ProductionRoomStageConfig, (BaseStageConfig), (DestructibleObjectConfigs))

/// A hall for stations.
struct ProductionRoomConfig : BaseConfig {
    // Zero, the first stage, unless the record sets another.
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    std::vector<ProductionRoomStageConfig> ProductionRoomStageConfigs;
    // May be absent, so test it before use.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    CameraViewChangerConfig CameraViewChanger;
};
// Extend this list together with the struct, or Boost.Describe will not see the new field.
BOOST_DESCRIBE_STRUCT(ProductionRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, TemplateLink, ProductionRoomStageConfigs,
                       CurrencyReceiverPlace, CameraViewChanger))

} // namespace Game
