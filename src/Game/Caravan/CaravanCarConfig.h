/*
 * Plain data for a caravan car: its template, its place and the tooltip zone that belongs to it.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

struct CaravanCarConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// A field left out of this list is invisible to code that walks the described members.
BOOST_DESCRIBE_STRUCT(CaravanCarConfig, (BaseConfig), (TemplateLink, Position, Rotation, InteractionTooltipZone))

} // namespace Game
