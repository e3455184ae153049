/*
 * Describes a mine as a place with optional parts: a shelf and a worker to rescue may each be
 * missing, so test for them before use. It refers to its production station by a string rather
 * than holding it.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/Data/Map/RescuableWorkerConfig.h"
#include "Game/Data/Map/ShelfConfig.h"

namespace Game {

struct MineConfig : BaseConfig {
    /// Holds the ore in the cart.
    std::optional<ShelfConfig> Shelf;
    Vector3 Position;
    Quaternion Rotation;
    // Empty by default, which links the mine to no station.
    std::string LinkedProductionStation;
    std::optional<RescuableWorkerConfig> RescuableWorker;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(MineConfig, (BaseConfig),
                      (Shelf, Position, Rotation, LinkedProductionStation, RescuableWorker, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
