/*
 * Holds the data of a registration desk, whose stages add cameras, decor and possibly a clerk. The
 * desk goes through its stages by itself, apart from those of the room that contains it.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Rooms/Registration/PhotoCameraConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"

namespace Game {

struct RegistrationRoomDecorConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    // At the default of zero, a decor takes nothing off the duration.
    float DecreaseRegistrationDurationValue = 0;
};
BOOST_DESCRIBE_STRUCT(RegistrationRoomDecorConfig, (BaseConfig),
                      (Position, Rotation, TemplateLink, DecreaseRegistrationDurationValue))

struct RegistrationPlaceStageConfig : BaseStageConfig {
    std::vector<PhotoCameraConfig> PhotoCameras;
    std::vector<RegistrationRoomDecorConfig> Decors;
    /// This stage hires a clerk.
    bool CreateRegistrator = false;
    // Where the clerk stands, which matters for a stage that sets `CreateRegistrator`.
    Vector3 RegistratorPosition;
    Quaternion RegistratorRotation;
};
BOOST_DESCRIBE_STRUCT(RegistrationPlaceStageConfig, (BaseStageConfig),
                      (PhotoCameras, Decors, CreateRegistrator, RegistratorPosition, RegistratorRotation))

/// A desk.
struct RegistrationPlaceConfig : BaseConfig {
    // Counts through this desk's `StageConfigs`, not through the stages of the room.
    int InitialStageIndex = 0;
    // The desk's own record has no rotation, while its decor, cameras and clerk each have one.
    Vector3 Position;
    std::vector<RegistrationPlaceStageConfig> StageConfigs;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
};
BOOST_DESCRIBE_STRUCT(RegistrationPlaceConfig, (BaseConfig),
                      (InitialStageIndex, Position, StageConfigs, CurrencyReceiverPlace))

} // namespace Game
