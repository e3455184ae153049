/*
 * Plain data for a caravan car, which a hub embeds by value: template, world placement and tooltip
 * zone.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

struct CaravanCarConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// Keep this list in step with the fields, since reflection sees just what it names.
BOOST_DESCRIBE_STRUCT(CaravanCarConfig, (BaseConfig), (TemplateLink, Position, Rotation, InteractionTooltipZone))

} // namespace Game
