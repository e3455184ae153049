#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// A prisoner's need, and the kind of room that meets it.
enum class NeedsRoomType { None, ShowerRoom, Canteen, Gym, FirstAidStation };
BOOST_DESCRIBE_ENUM(NeedsRoomType, None, ShowerRoom, Canteen, Gym, FirstAidStation)

} // namespace Game
