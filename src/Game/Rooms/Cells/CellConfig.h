/*
 * Holds the data of a cell and its stages. What stays the same throughout, such as the queues and
 * the camera, is kept in the cell's record, while places, rubble and decor belong to a stage. The
 * choice of a look is a stage's matter too, with one transform for whichever option is chosen.
 */
#pragma once

#include "Game/Destruction/DestructibleObjectConfig.h"
#include "Game/Levels/BaseConfig.h"
#include "Game/Levels/BaseStageConfig.h"
#include "Game/Rooms/Cells/CellPlaceConfig.h"
#include "Game/Rooms/Cleaning/CleaningSignConfig.h"
#include "Game/Rooms/Queues/QueueConfig.h"
#include "Game/Stages/CurrencyReceiverPlaceConfig.h"
#include "Game/Stages/VisualStageOptionConfig.h"
#include "Game/Zones/CameraViewChangerConfig.h"
#include "Game/Zones/DecorConfig.h"

namespace Game {

struct CellOptionObjectTransformConfig {
    Vector3 Position;
    Quaternion Rotation;
    // Has a default of its own, since a scale of zero would leave the option without any size.
    Vector3 Scale{1};
};
BOOST_DESCRIBE_STRUCT(CellOptionObjectTransformConfig, (), (Position, Rotation, Scale))

struct CellStageConfig : BaseStageConfig {
    /// Where the chosen option stands.
    CellOptionObjectTransformConfig OptionObjectTransform;
    /// Empty for a stage without a choice.
    std::vector<VisualStageOptionConfig> OptionConfigs;
    // Listed by stage, so the places can differ from one stage to the next.
    std::vector<CellPlaceConfig> CellPlaces;
    std::vector<DestructibleObjectConfig> DestructibleObjectConfigs;
    std::vector<DecorConfig> NestedItems;
};
BOOST_DESCRIBE_STRUCT(CellStageConfig, (BaseStageConfig),
                      (OptionObjectTransform, OptionConfigs, CellPlaces, DestructibleObjectConfigs, NestedItems))

struct CellConfig : BaseConfig {
    // Counts from 0, so the default is the first of `CellStages`.
    int InitialStageIndex = 0;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<CellStageConfig> CellStages;
    std::vector<QueueConfig> Queues;
    // May be absent, so test it before use.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    AssetLink<Template> TemplateLink;
    CameraViewChangerConfig CameraViewChanger;
    // The field bears the name of its type. The qualifier keeps the type's name clear of the
    // field's within the struct.
    Game::CleaningSignConfig CleaningSignConfig;
};
// Describes this struct's own fields, with `BaseConfig` named as the base. A field added above
// must be added here for Boost.Describe to see it.
BOOST_DESCRIBE_STRUCT(CellConfig, (BaseConfig),
                      (InitialStageIndex, Position, Rotation, CellStages, Queues, CurrencyReceiverPlace, TemplateLink,
                       CameraViewChanger, CleaningSignConfig))

} // namespace Game
