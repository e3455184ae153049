/*
 * Plain data for a cell and its upgrade stages. What changes with an upgrade, such as beds, decor,
 * destructible objects and visual options, sits in the stage; what the cell keeps throughout, such
 * as its queues, template and camera box, sits in `CellConfig`.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CameraViewChangerConfig.h"
#include "Game/Data/Map/CellPlaceConfig.h"
#include "Game/Data/Map/CleaningSignConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/DecorConfig.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/QueueConfig.h"
#include "Game/Data/Map/VisualStageOptionConfig.h"

namespace Game {

struct CellOptionObjectTransformConfig {
    Vector3 Position;
    Quaternion Rotation;
    // Starts at one, because a scale of zero would shrink the object to nothing.
    Vector3 Scale{1};
};
BOOST_DESCRIBE_STRUCT(CellOptionObjectTransformConfig, (), (Position, Rotation, Scale))

struct CellStageConfig : BaseStageConfig {
    /// Where the chosen option stands.
    CellOptionObjectTransformConfig OptionObjectTransform;
    /// Empty for a stage without a choice.
    std::vector<VisualStageOptionConfig> OptionConfigs;
    // The beds belong to a stage and not to the cell, so each stage lists its own.
    std::vector<CellPlaceConfig> CellPlaces;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
    std::vector<DecorConfig> NestedItems;
};
BOOST_DESCRIBE_STRUCT(CellStageConfig, (BaseStageConfig),
                      (OptionObjectTransform, OptionConfigs, CellPlaces, DestructibleObjectConfigs, NestedItems))

struct CellConfig : BaseConfig {
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<CellStageConfig> CellStages;
    std::vector<QueueConfig> Queues;
    // Unset when there is no place to pay at, so check it before use.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    AssetLink<Template> TemplateLink;
    // Held by value, so it is present even if the cell wants no special view. Its default view is
    // `Top`, which leaves the camera alone.
    CameraViewChangerConfig CameraViewChanger;
    Game::CleaningSignConfig CleaningSignConfig;
};
BOOST_DESCRIBE_STRUCT(CellConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, CellStages, Queues, CurrencyReceiverPlace, TemplateLink,
                       CameraViewChanger, CleaningSignConfig))

} // namespace Game
