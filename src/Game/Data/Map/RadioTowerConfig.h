/*
 * Describes the radio tower, its stages, and the place where its box comes down. That landing
 * place has a transform of its own, so it can't be told from the tower's position.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/Data/Map/TransformConfig.h"

namespace Game {

// Has no fields of its own; what a stage holds comes from BaseStageConfig.
struct RadioTowerStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(RadioTowerStageConfig, (BaseStageConfig), ())

struct RadioTowerConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<RadioTowerStageConfig> Stages;
    /// Where the parachute lands.
    TransformConfig BoxPositionConfig;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(RadioTowerConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, Stages, BoxPositionConfig, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
