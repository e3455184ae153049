#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Player/ActionPointConfig.h"
#include "Game/Stages/BuildingProcessVfxConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

struct ExpeditionCarConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    Game::ActionPointConfig ActionPointConfig;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(ExpeditionCarConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, ActionPointConfig, BuildingProcessVfx, InteractionTooltipZone))

} // namespace Game
