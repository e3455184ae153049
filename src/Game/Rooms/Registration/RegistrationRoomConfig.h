/*
 * Holds the data of the registration room. Stages are nested here: a stage of the room lists
 * desks, and each desk has stages of its own with cameras and decor. Queues, money and camera view
 * belong to the room as a whole.
 */
#pragma once

#include "Game/Destruction/DestructibleObjectConfig.h"
#include "Game/Economy/StackOfMoneyConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Rooms/Queues/QueueConfig.h"
#include "Game/Rooms/Registration/RegistrationPlaceConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"
#include "Game/Zones/CameraViewChangerConfig.h"

namespace Game {

struct RegistrationRoomStageConfig : BaseStageConfig {
    // Desks belong to the stage that lists them. A desk listed in the room's second stage still
    // begins at its own `InitialStageIndex`, which is 0 by default.
    std::vector<RegistrationPlaceConfig> RegistrationPlaceConfigs;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomStageConfig, (BaseStageConfig),
                      (RegistrationPlaceConfigs, DestructibleObjectConfigs))

struct RegistrationRoomConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    // A list of all stages despite the singular name. As that is also the type's name, the type
    // has to be qualified.
    std::vector<Game::RegistrationRoomStageConfig> RegistrationRoomStageConfig;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    Game::StackOfMoneyConfig StackOfMoneyConfig;
    CameraViewChangerConfig CameraViewChanger;
    // Kept outside the stages, so one list serves the room throughout.
    std::vector<QueueConfig> QueueConfigs;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, RegistrationRoomStageConfig, CurrencyReceiverPlace,
                       StackOfMoneyConfig, CameraViewChanger, QueueConfigs, TemplateLink))

} // namespace Game
