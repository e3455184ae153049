#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct FogOfDestructibleState {
    bool IsHidden = false;
};
BOOST_DESCRIBE_STRUCT(FogOfDestructibleState, (), (IsHidden))

/// Which fogs have lifted, by their ids.
struct FogOfDestructibleSaveData {
    tsl::ordered_map<std::string, FogOfDestructibleState> FogsState;
};
BOOST_DESCRIBE_STRUCT(FogOfDestructibleSaveData, (), (FogsState))

} // namespace Game
