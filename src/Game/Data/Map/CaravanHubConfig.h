/*
 * Plain data for a caravan hub and what belongs to it. The car is a value and not an optional, so
 * its presence is told by its `ID` and not by the field.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/CaravanCarConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

struct CaravanHubConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    /// Its `ID` is empty if the hub has none.
    CaravanCarConfig CaravanCar;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// The `ID` of the hub comes from the described base, and is separate from the `ID` of its car.
BOOST_DESCRIBE_STRUCT(CaravanHubConfig, (BaseConfig),
                      (Position, Rotation, CaravanCar, BuildingProcessVfx, InteractionTooltipZone))

} // namespace Game
