#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/ProductionWorkerConfig.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Map/TrashBoxConfig.h"
#include "Game/Data/Values/NeedsRoomType.h"

namespace Game {

struct SupplyUnitStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(SupplyUnitStageConfig, (BaseStageConfig), ())

/// A machine that fills a shelf.
struct SupplyUnitConfig : BaseConfig {
    int InitialStageIndex = 0;
    AssetLink<Template> TemplateLink;
    NeedsRoomType NeedsType{};
    Vector3 Position;
    Quaternion Rotation;
    std::vector<SupplyUnitStageConfig> Stages;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    ActionPointConfig ActionPoint;
    std::optional<ProductionWorkerConfig> ProductionWorker;
};
BOOST_DESCRIBE_STRUCT(SupplyUnitConfig, (BaseConfig),
                      (InitialStageIndex, TemplateLink, NeedsType, Position, Rotation, Stages, CurrencyReceiverPlace,
                       ActionPoint, ProductionWorker))

struct SupplyRoomStageConfig : BaseStageConfig {
    std::vector<ShelfConfig> Shelves;
    std::vector<SupplyUnitConfig> SupplyUnits;
    std::vector<Game::TrashBoxConfig> TrashBoxConfig;
};
BOOST_DESCRIBE_STRUCT(SupplyRoomStageConfig, (BaseStageConfig), (Shelves, SupplyUnits, TrashBoxConfig))

struct SupplyRoomConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<SupplyRoomStageConfig> Stages;
    CameraViewChangerConfig CameraViewChanger;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(SupplyRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, Stages, CameraViewChanger, TemplateLink))

} // namespace Game
