/*
 * Places gates that go through stages, and holds the tooltip zone that belongs to them.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

// Adds nothing to its base, but gives the stages of gates a type of their own.
struct GatesStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(GatesStageConfig, (BaseStageConfig), ())

struct GatesConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    std::vector<GatesStageConfig> Stages;
    Vector3 Position;
    Quaternion Rotation;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(GatesConfig, (BaseConfig), (TemplateLink, Stages, Position, Rotation, InteractionTooltipZone))

} // namespace Game
