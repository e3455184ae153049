#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// What characters carry in their hands, and not in the inventory.
enum class CarryType { ShowerRobe, Towel, Pot, Medkit, CopperOre, None = 100 };
BOOST_DESCRIBE_ENUM(CarryType, ShowerRobe, Towel, Pot, Medkit, CopperOre, None)

} // namespace Game
