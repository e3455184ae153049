/*
 * Describes a hall and its stages; the stations themselves have no field here. Stages own the
 * rubble that belongs to them, and the hall keeps the index it starts at. The pay spot may be
 * missing, but the camera view changer is part of every hall.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"

namespace Game {

struct ProductionRoomStageConfig : BaseStageConfig {
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(ProductionRoomStageConfig, (BaseStageConfig), (DestructibleObjectConfigs))

/// A hall for stations.
struct ProductionRoomConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    // Empty by default, so even index 0 is valid only once a stage is listed.
    std::vector<ProductionRoomStageConfig> ProductionRoomStageConfigs;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    CameraViewChangerConfig CameraViewChanger;
};
BOOST_DESCRIBE_STRUCT(ProductionRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, TemplateLink, ProductionRoomStageConfigs,
                       CurrencyReceiverPlace, CameraViewChanger))

} // namespace Game
