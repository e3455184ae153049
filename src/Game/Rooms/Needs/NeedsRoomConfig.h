/*
 * Holds the data of a room in which prisoners meet their needs. The room has stages, and each
 * stage has its own places, queues, shelves and destructible objects. What concerns the whole
 * room, such as its type, its money and its camera, stands beside the stages. A worker to rescue
 * and a marker for the blocked room are optional.
 */
#pragma once

#include "Game/Destruction/DestructibleObjectConfig.h"
#include "Game/Economy/StackOfMoneyConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Player/ItemReceiverConfig.h"
#include "Game/Rooms/NeedsPlaceType.h"
#include "Game/Rooms/NeedsRoomType.h"
#include "Game/Rooms/Queues/QueueConfig.h"
#include "Game/Rooms/Supply/ShelfConfig.h"
#include "Game/Stages/BuildingProcessVfxConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"
#include "Game/Workers/RescuableWorkerConfig.h"
#include "Game/Zones/CameraViewChangerConfig.h"
#include "Game/Zones/InteractionTooltipZoneConfig.h"

namespace Game {

struct NeedsPlaceConfig : BaseConfig {
    // The braces set the type to its zero value when the record gives none. The qualifier is
    // needed because the field is named like its type.
    Game::NeedsPlaceType NeedsPlaceType{};
    Vector3 Position;
    Quaternion Rotation;
    // The prisoner has a position and a rotation apart from the place's own, so moving the place
    // in the record does not move these values along.
    Vector3 PrisonerPosition;
    Quaternion PrisonerRotation;
    // Held by value, so each place has a receiver record of its own.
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
    // The queues belong to the stage here, whereas a cell keeps them for all its stages.
    std::vector<QueueConfig> Queues;
    std::vector<ShelfConfig> Shelves;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
};
BOOST_DESCRIBE_STRUCT(NeedsRoomStageConfig, (BaseStageConfig), (Places, Queues, Shelves, DestructibleObjectConfigs))

struct NeedsRoomConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    Game::NeedsRoomType NeedsRoomType{};
    // Unlike a cell or a registration room, this record names no initial stage.
    std::vector<NeedsRoomStageConfig> NeedsRoomStageConfigs;
    // Optional, like the marker and the worker below. Code that reads one of them has to allow for
    // its absence.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    CameraViewChangerConfig CameraViewChanger;
    Game::StackOfMoneyConfig StackOfMoneyConfig;
    // The marker has a position, rotation and template of its own, apart from the room's.
    std::optional<NeedsRoomBlockedMarkerConfig> BlockedMarkerConfig;
    std::optional<RescuableWorkerConfig> RescuableWorker;
    BuildingProcessVfxConfig BuildingProcessVfx;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
// The stages' fields are described by their own macro above. This list covers only what the room
// itself declares, and has to grow with it.
BOOST_DESCRIBE_STRUCT(NeedsRoomConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, NeedsRoomType, NeedsRoomStageConfigs, CurrencyReceiverPlace,
                       CameraViewChanger, StackOfMoneyConfig, BlockedMarkerConfig, RescuableWorker, BuildingProcessVfx,
                       InteractionTooltipZone))

} // namespace Game
