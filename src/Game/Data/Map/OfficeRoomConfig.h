/*
 * Describes the office and the safe that may stand in it. The room holds its own stages, with the
 * rubble of each, while the safe holds only the index it starts at. Both indices default to 0, the
 * first stage.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"

namespace Game {

/// These come from the safe's view, not from the level.
struct SafeStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(SafeStageConfig, (BaseStageConfig), ())

struct SafeConfig : BaseConfig {
    // There is no list here to check it against; the stages of the safe's view set its range.
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    Game::ActionPointConfig ActionPointConfig;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
};
BOOST_DESCRIBE_STRUCT(SafeConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, TemplateLink, ActionPointConfig, CurrencyReceiverPlace))

struct OfficeRoomStageConfig : BaseStageConfig {
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(OfficeRoomStageConfig, (BaseStageConfig), (DestructibleObjectConfigs))

struct OfficeRoomConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<OfficeRoomStageConfig> Stages;
    CameraViewChangerConfig CameraViewChanger;
    // The namespace is needed, as the member bears the type's name. No value means an office
    // without a safe.
    std::optional<Game::SafeConfig> SafeConfig;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(OfficeRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, Stages, CameraViewChanger, SafeConfig, TemplateLink))

} // namespace Game
