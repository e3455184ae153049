/*
 * Plain data for a cleaner's station and its stages, with one template and one payment place for
 * the whole station.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"

namespace Game {

/// The cleaner rests at its `Position`.
struct CleanerStationStageConfig : BaseStageConfig {
    // Off by default, so a stage brings a cleaner just when its record says so.
    bool CreateCleaner = false;
};
BOOST_DESCRIBE_STRUCT(CleanerStationStageConfig, (BaseStageConfig), (CreateCleaner))

struct CleanerStationConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    std::vector<CleanerStationStageConfig> StagesConfigs;
    // Unset when the station has no such place, so check it before use.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(CleanerStationConfig, (BaseConfig),
                      (Position, Rotation, StagesConfigs, CurrencyReceiverPlace, TemplateLink))

} // namespace Game
