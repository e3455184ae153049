#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct ShelfSaveState {
    /// How often the shelf can still provide. -1: nothing was saved yet.
    int StoredValue = -1;
};
BOOST_DESCRIBE_STRUCT(ShelfSaveState, (), (StoredValue))

/// What the shelves hold, by their ids.
struct ShelvesSaveData {
    tsl::ordered_map<std::string, ShelfSaveState> ShelvesState;
};
BOOST_DESCRIBE_STRUCT(ShelvesSaveData, (), (ShelvesState))

} // namespace Game
