/*
 * Describes a photo camera, the spot of the prisoner before it, and the action point that goes
 * with it. The camera and its flash come from separate templates.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct PhotoCameraConfig : BaseConfig {
    Vector3 Position;
    /// Where the prisoner stands.
    Vector3 PrisonerInteractionPosition;
    Vector3 PhotoCameraIndicatorPosition;
    // The record's one rotation; the prisoner's spot and the indicator have positions only.
    Quaternion Rotation;
    AssetLink<Template> PhotoCameraTemplateLink;
    AssetLink<Template> PhotoFlashTemplateLink;
    Game::ActionPointConfig ActionPointConfig;
};
BOOST_DESCRIBE_STRUCT(PhotoCameraConfig, (BaseConfig),
                      (Position, PrisonerInteractionPosition, PhotoCameraIndicatorPosition, Rotation,
                       PhotoCameraTemplateLink, PhotoFlashTemplateLink, ActionPointConfig))

} // namespace Game
