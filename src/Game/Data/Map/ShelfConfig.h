/*
 * Describes a shelf that carriers fill and empty: one record gives the spot where items are put
 * on, another the spot where they are taken. How many fit depends on the stage. The receiver's
 * carry type starts as `None`, so the shelf can't be filled until another is set.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/ItemReceiverConfig.h"
#include "Game/Data/Map/ItemsProviderConfig.h"
#include "Game/Data/Values/NeedsRoomType.h"

namespace Game {

struct ShelfStageConfig : BaseStageConfig {
    // 0 until set, so a default stage has room for nothing.
    int Capacity = 0;
};
BOOST_DESCRIBE_STRUCT(ShelfStageConfig, (BaseStageConfig), (Capacity))

struct ShelfConfig : BaseConfig {
    // Counts from 0: with three entries in StageConfigs, 0 to 2 are valid.
    int InitialStageIndex = 0;
    /// The first one decides what it holds.
    std::vector<NeedsRoomType> NeedsTypes;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    Vector3 Position;
    Vector3 ItemsSpawnPosition;
    Quaternion Rotation;
    ItemsProviderConfig ItemProvider;
    AssetLink<Template> TemplateLink;
    /// With the carry type `None`, nothing can be put on the shelf.
    Game::ItemReceiverConfig ItemReceiverConfig;
    std::vector<ShelfStageConfig> StageConfigs;
    // At 0 the shelf starts empty.
    int InitialItemsCount = 0;
};
BOOST_DESCRIBE_STRUCT(ShelfConfig, (BaseConfig),
                      (InitialStageIndex, NeedsTypes, CurrencyReceiverPlace, Position, ItemsSpawnPosition, Rotation,
                       ItemProvider, TemplateLink, ItemReceiverConfig, StageConfigs, InitialItemsCount))

} // namespace Game
