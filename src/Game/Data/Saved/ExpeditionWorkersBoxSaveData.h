#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

/// What the workers of an expedition have gathered: amounts by item id.
struct ExpeditionWorkersBoxSaveData {
    tsl::ordered_map<std::string, int> ItemsSavedInBox;
    /// What each worker still carries, by the worker's id.
    tsl::ordered_map<std::string, tsl::ordered_map<std::string, int>> ItemsSavedByWorker;
};
BOOST_DESCRIBE_STRUCT(ExpeditionWorkersBoxSaveData, (), (ItemsSavedInBox, ItemsSavedByWorker))

} // namespace Game
