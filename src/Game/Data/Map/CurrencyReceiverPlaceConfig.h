#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Where a pay spot lies.
struct CurrencyReceiverPlaceConfig {
    Vector3 Position;
    Quaternion Rotation;
};
BOOST_DESCRIBE_STRUCT(CurrencyReceiverPlaceConfig, (), (Position, Rotation))

} // namespace Game
