#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

struct LevelEnvironmentSaveData {
    bool BusArrived = false;
};
BOOST_DESCRIBE_STRUCT(LevelEnvironmentSaveData, (), (BusArrived))

} // namespace Game
