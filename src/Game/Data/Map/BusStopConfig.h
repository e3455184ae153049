/*
 * Plain data for a bus stop that is built in stages, with the template, place and starting stage
 * shared by them.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"

namespace Game {

// Adds nothing to the base stage, but keeps the stages of a bus stop a distinct type.
struct BusStopStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(BusStopStageConfig, (BaseStageConfig), ())

struct BusStopConfig : BaseConfig {
    int InitialStageIndex = 0;
    AssetLink<Template> TemplateLink;
    std::vector<BusStopStageConfig> Stages;
    Vector3 Position;
    Quaternion Rotation;
    // Unset when the stop has no such place, so check it before use.
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
};
BOOST_DESCRIBE_STRUCT(BusStopConfig, (BaseConfig),
                      (InitialStageIndex, TemplateLink, Stages, Position, Rotation, CurrencyReceiverPlace))

} // namespace Game
