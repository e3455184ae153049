/*
 * Holds the data of one mine: its place, its shelf, the station it is linked to and the worker who
 * may be rescued there.
 */
#pragma once

#include "Game/Levels/BaseConfig.h"
#include "Game/Rooms/Supply/ShelfConfig.h"
#include "Game/Stages/BuildingProcessVfxConfig.h"
#include "Game/Workers/RescuableWorkerConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

struct MineConfig : BaseConfig {
    /// Holds the ore in the cart.
    std::optional<ShelfConfig> Shelf;
    Vector3 Position;
    Quaternion Rotation;
    // Refers to the station by text, so the record does not contain it.
    std::string LinkedProductionStation;
    std::optional<RescuableWorkerConfig> RescuableWorker;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// Boost.Describe sees only the members named here, so a new field has to be added to the list as
// well.
BOOST_DESCRIBE_STRUCT(MineConfig, (BaseConfig),
                      (Shelf, Position, Rotation, LinkedProductionStation, RescuableWorker, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
