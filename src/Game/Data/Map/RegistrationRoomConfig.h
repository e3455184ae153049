/*
 * Describes the room where prisoners are registered. Its stages hold desks, and each desk has
 * stages again, so two indices apply: the room's picks a room stage, and the desk's picks a stage
 * within that desk. Queues and the money stack belong to the room, not to one of its stages.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/QueueConfig.h"
#include "Game/Data/Map/RegistrationPlaceConfig.h"
#include "Game/Data/Map/StackOfMoneyConfig.h"

namespace Game {

struct RegistrationRoomStageConfig : BaseStageConfig {
    std::vector<RegistrationPlaceConfig> RegistrationPlaceConfigs;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomStageConfig, (BaseStageConfig),
                      (RegistrationPlaceConfigs, DestructibleObjectConfigs))

struct RegistrationRoomConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    // A list, despite its singular name. The qualified type keeps the two equal names apart.
    std::vector<Game::RegistrationRoomStageConfig> RegistrationRoomStageConfig;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    Game::StackOfMoneyConfig StackOfMoneyConfig;
    CameraViewChangerConfig CameraViewChanger;
    std::vector<QueueConfig> QueueConfigs;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, RegistrationRoomStageConfig, CurrencyReceiverPlace,
                       StackOfMoneyConfig, CameraViewChanger, QueueConfigs, TemplateLink))

} // namespace Game
