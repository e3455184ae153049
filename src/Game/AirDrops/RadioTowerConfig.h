/*
 * Describes a radio tower as level data: its template, its place, its stages and where its box
 * comes down.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Levels/TransformConfig.h"
#include "Game/Stages/BuildingProcessVfxConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

// Adds no field to the base, but gives the tower's stages a type of their own.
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
// Code that goes by this description sees only the members listed, so a new field must be added
// here too.
BOOST_DESCRIBE_STRUCT(RadioTowerConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, Stages, BoxPositionConfig, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
