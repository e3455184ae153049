/*
 * Holds the data of a registration camera: the points around it, the templates of the camera and
 * its flash, and its action point.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Player/ActionPointConfig.h"

namespace Game {

struct PhotoCameraConfig : BaseConfig {
    Vector3 Position;
    /// Where the prisoner stands.
    Vector3 PrisonerInteractionPosition;
    // A point of its own, so the indicator can stand apart from the camera and the prisoner.
    Vector3 PhotoCameraIndicatorPosition;
    Quaternion Rotation;
    AssetLink<Template> PhotoCameraTemplateLink;
    AssetLink<Template> PhotoFlashTemplateLink;
    // Qualified because the field is named like its type.
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(PhotoCameraConfig, (BaseConfig),
                      (Position, PrisonerInteractionPosition, PhotoCameraIndicatorPosition, Rotation,
                       PhotoCameraTemplateLink, PhotoFlashTemplateLink, ActionPointConfig))

} // namespace Game
