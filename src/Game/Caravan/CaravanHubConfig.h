/*
 * Plain data for a caravan hub, with its car, building effect and tooltip zone nested by value. A
 * hub without a car still holds a `CaravanCarConfig`, so test its `ID` before use.
 */
#pragma once

#include "Game/Caravan/CaravanCarConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Stages/BuildingProcessVfxConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

struct CaravanHubConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    /// Its `ID` is empty if the hub has none.
    CaravanCarConfig CaravanCar;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// Naming `BaseConfig` here makes the inherited `ID` reachable through the description.
BOOST_DESCRIBE_STRUCT(CaravanHubConfig, (BaseConfig),
                      (Position, Rotation, CaravanCar, BuildingProcessVfx, InteractionTooltipZone))

} // namespace Game
