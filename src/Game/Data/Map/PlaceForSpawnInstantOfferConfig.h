/*
 * Marks a place where an offer can appear, and whether that place is dynamic or static.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

enum class PlaceForSpawnInGameOfferType { Dynamic, Static };
BOOST_DESCRIBE_ENUM(PlaceForSpawnInGameOfferType, Dynamic, Static)

struct PlaceForSpawnInstantOfferConfig : BaseConfig {
    // A place is dynamic unless it is marked static.
    PlaceForSpawnInGameOfferType Type = PlaceForSpawnInGameOfferType::Dynamic;
    Vector3 Position;
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(PlaceForSpawnInstantOfferConfig, (BaseConfig), (Type, Position, Rotation))

} // namespace Game
