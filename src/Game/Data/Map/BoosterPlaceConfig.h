/*
 * Plain data for a place where a booster appears: which booster, how its offer point behaves,
 * where it stands and who controls it.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/PlaceForSpawnInstantOfferConfig.h"

namespace Game {

// The values follow the order of the names, so inserting one in front shifts the numbers after it.
enum class BoosterPlaceType { Flamethrower, Hammer };
BOOST_DESCRIBE_ENUM(BoosterPlaceType, Flamethrower, Hammer)

struct BoosterPlaceConfig : BaseConfig {
    // The field hides the enum of the same name inside the struct, hence the `Game::` in front.
    Game::BoosterPlaceType BoosterPlaceType = Game::BoosterPlaceType::Flamethrower;
    PlaceForSpawnInGameOfferType InGamePointType = PlaceForSpawnInGameOfferType::Dynamic;
    Vector3 Position;
    Quaternion Rotation;
    /// It shows and hides only when it is told to.
    bool ExternalControl = false;
};
BOOST_DESCRIBE_STRUCT(BoosterPlaceConfig, (BaseConfig),
                      (BoosterPlaceType, InGamePointType, Position, Rotation, ExternalControl))

} // namespace Game
