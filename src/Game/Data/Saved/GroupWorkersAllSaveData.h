#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct GroupWorkersSaveData {
    /// How many levels were bought.
    int WorkersLevel = 0;
    bool WasFirstTryUsed = false;
};
BOOST_DESCRIBE_STRUCT(GroupWorkersSaveData, (), (WorkersLevel, WasFirstTryUsed))

/// The groups of workers, by their types.
struct GroupWorkersAllSaveData {
    tsl::ordered_map<std::string, GroupWorkersSaveData> Groups;
};
BOOST_DESCRIBE_STRUCT(GroupWorkersAllSaveData, (), (Groups))

} // namespace Game
