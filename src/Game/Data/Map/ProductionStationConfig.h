/*
 * Describes a production station from input to output: the accumulator takes the input, the stages
 * say how the station is built up, and further positions say where items, tooltips and the player
 * go. Those who work there have optional records, left empty where nobody is needed. The smaller
 * types are declared first, because the station holds them by value and needs each one complete.
 */
#pragma once

#include "Game/Data/Map/ActionPointConfig.h"
#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/Data/Map/ItemReceiverConfig.h"
#include "Game/Data/Map/ProductionWorkerConfig.h"
#include "Game/Data/Map/RescuableWorkerConfig.h"
#include "Game/Data/Map/StackOfMoneyConfig.h"
#include "Game/Data/Map/TransformConfig.h"

namespace Game {

/// A station's store of input. It is filled by standing, or by carrying.
struct AccumulatorConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    // This is the way of standing, and the next field the way of carrying. The type allows both or
    // neither, so test each before use.
    std::optional<Game::ActionPointConfig> ActionPointConfig;
    std::optional<Game::ItemReceiverConfig> ItemReceiverConfig;
};
BOOST_DESCRIBE_STRUCT(AccumulatorConfig, (BaseConfig), (Position, Rotation, ActionPointConfig, ItemReceiverConfig))

struct ExpeditionWorkersProductionConfig {
    /// One for each worker of the crew.
    std::vector<TransformConfig> StationWaitPoints;
};
BOOST_DESCRIBE_STRUCT(ExpeditionWorkersProductionConfig, (), (StationWaitPoints))

struct ProductionStationStageConfig : BaseStageConfig {
    // True by default, so a stage has to turn it off.
    bool SpawnVfxOnUpgrade = true;
    // Matters only while SpawnVfxOnUpgrade is true.
    Quaternion SpawnVfxRotation;
};
BOOST_DESCRIBE_STRUCT(ProductionStationStageConfig, (BaseStageConfig), (SpawnVfxOnUpgrade, SpawnVfxRotation))

struct ProductionStationConfig : BaseConfig {
    /// Somebody elsewhere who must be rescued first. Empty if there is none.
    std::string OuterRescuableWorkerId;
    BuildingProcessVfxConfig BuildingProcessVfx;
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    Vector3 ItemsSpawnPosition;
    Vector3 TooltipSpawnPosition;
    Vector3 CapacityInfoSpawnPosition;
    // The player's spot and facing are set apart from those of the machine.
    Vector3 PlayerInteractionPosition;
    Quaternion PlayerInteractionRotation;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    // Not optional itself, though both of its ways of filling can be empty.
    AccumulatorConfig Accumulator;
    /// The building site, then the machine.
    std::vector<ProductionStationStageConfig> Stages;
    // Reuses the record of money stacks for the items that pile up here.
    std::optional<StackOfMoneyConfig> ItemStack;
    // This worker belongs to the station itself, while OuterRescuableWorkerId names one who is
    // held elsewhere.
    std::optional<RescuableWorkerConfig> RescuableWorker;
    std::optional<ProductionWorkerConfig> ProductionWorker;
    std::optional<ExpeditionWorkersProductionConfig> ExpeditionWorkersProduction;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(ProductionStationConfig, (BaseConfig),
                      (OuterRescuableWorkerId, BuildingProcessVfx, TemplateLink, Position, Rotation, ItemsSpawnPosition,
                       TooltipSpawnPosition, CapacityInfoSpawnPosition, PlayerInteractionPosition,
                       PlayerInteractionRotation, CurrencyReceiverPlace, Accumulator, Stages, ItemStack,
                       RescuableWorker, ProductionWorker, ExpeditionWorkersProduction, InteractionTooltipZone))

} // namespace Game
