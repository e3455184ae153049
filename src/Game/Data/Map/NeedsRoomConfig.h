/*
 * Describes a room that serves prisoners' needs, as a tree of values: the room holds stages, and a
 * stage holds the places, queues, shelves and rubble that belong to it. The lists are owned by
 * value, so a copy of the room copies them too. Parts that a room may lack are optional, and must
 * be tested before use.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/BuildingProcessVfxConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/Data/Map/ItemReceiverConfig.h"
#include "Game/Data/Map/QueueConfig.h"
#include "Game/Data/Map/RescuableWorkerConfig.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Map/StackOfMoneyConfig.h"
#include "Game/Data/Values/NeedsPlaceType.h"
#include "Game/Data/Values/NeedsRoomType.h"

namespace Game {

struct NeedsPlaceConfig : BaseConfig {
    // The braces start it at the enum's zero value rather than leave it undefined.
    Game::NeedsPlaceType NeedsPlaceType{};
    Vector3 Position;
    Quaternion Rotation;
    // The prisoner has a spot and a facing of his own, apart from those of the object.
    Vector3 PrisonerPosition;
    Quaternion PrisonerRotation;
    // Part of every place; its carry type starts as `None`, which takes whatever lies on top.
    Game::ItemReceiverConfig ItemReceiverConfig;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(NeedsPlaceConfig, (BaseConfig),
                      (NeedsPlaceType, Position, Rotation, PrisonerPosition, PrisonerRotation, ItemReceiverConfig,
                       TemplateLink))

struct NeedsRoomBlockedMarkerConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomBlockedMarkerConfig, (BaseConfig), (Position, Rotation, TemplateLink))

struct NeedsRoomStageConfig : BaseStageConfig {
    std::vector<NeedsPlaceConfig> Places;
    std::vector<QueueConfig> Queues;
    std::vector<ShelfConfig> Shelves;
    // The bits of these pieces belong to the level's mask, not to the stage's, so two stages can't
    // use one bit for different pieces.
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomStageConfig, (BaseStageConfig), (Places, Queues, Shelves, DestructibleObjectConfigs))

struct NeedsRoomConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    Game::NeedsRoomType NeedsRoomType{};
    std::vector<NeedsRoomStageConfig> NeedsRoomStageConfigs;
    // No value means no pay spot. A spot at zero would still be a real one.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    CameraViewChangerConfig CameraViewChanger;
    Game::StackOfMoneyConfig StackOfMoneyConfig;
    std::optional<NeedsRoomBlockedMarkerConfig> BlockedMarkerConfig;
    std::optional<RescuableWorkerConfig> RescuableWorker;
    BuildingProcessVfxConfig BuildingProcessVfx;
    // Has no optional around it: a zero position says that there is no zone.
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, NeedsRoomType, NeedsRoomStageConfigs, CurrencyReceiverPlace,
                       CameraViewChanger, StackOfMoneyConfig, BlockedMarkerConfig, RescuableWorker, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
