/*
 * Describes the expedition car: what it is made from, where it stands, and the action point,
 * effects and tooltip zone that go with it.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

struct ExpeditionCarConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    // Spelled with its namespace because the member bears the type's own name, which inside the
    // struct then means the member.
    Game::ActionPointConfig ActionPointConfig;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(ExpeditionCarConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, ActionPointConfig, BuildingProcessVfx, InteractionTooltipZone))

} // namespace Game
