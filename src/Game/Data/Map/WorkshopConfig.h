#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

struct WorkshopStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(WorkshopStageConfig, (BaseStageConfig), ())

struct WorkshopConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    std::vector<WorkshopStageConfig> Stages;
    Vector3 Position;
    Quaternion Rotation;
    InteractionTooltipZoneConfig KeyUpgradeInteractionTooltipZone;
    InteractionTooltipZoneConfig CraftInteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(WorkshopConfig, (BaseConfig),
                      (TemplateLink, Stages, Position, Rotation, KeyUpgradeInteractionTooltipZone,
                       CraftInteractionTooltipZone))

} // namespace Game
