/*
 * Describes a registration desk and what its stages bring: photo cameras, decor and perhaps a
 * clerk. A stage owns its cameras and decor by value, and the desk owns its stages, so desks share
 * none of these records.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/PhotoCameraConfig.h"

namespace Game {

struct RegistrationRoomDecorConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    // How much this piece takes off the registration time; 0 leaves it as it is.
    float DecreaseRegistrationDurationValue = 0;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomDecorConfig, (BaseConfig),
                      (Position, Rotation, TemplateLink, DecreaseRegistrationDurationValue))

struct RegistrationPlaceStageConfig : BaseStageConfig {
    std::vector<PhotoCameraConfig> PhotoCameras;
    std::vector<RegistrationRoomDecorConfig> Decors;
    /// This stage hires a clerk.
    bool CreateRegistrator = false;
    // This spot is a plain value in every stage, so look at CreateRegistrator before using it.
    Vector3 RegistratorPosition;
    Quaternion RegistratorRotation;
};
BOOST_DESCRIBE_STRUCT(RegistrationPlaceStageConfig, (BaseStageConfig),
                      (PhotoCameras, Decors, CreateRegistrator, RegistratorPosition, RegistratorRotation))

/// A desk.
struct RegistrationPlaceConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    std::vector<RegistrationPlaceStageConfig> StageConfigs;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
};
BOOST_DESCRIBE_STRUCT(RegistrationPlaceConfig, (BaseConfig),
                      (InitialStageIndex, Position, StageConfigs, CurrencyReceiverPlace))

} // namespace Game
