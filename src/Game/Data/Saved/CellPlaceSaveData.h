#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct CellPlaceState {
    bool CleaningRequired = false;
};
BOOST_DESCRIBE_STRUCT(CellPlaceState, (), (CleaningRequired))

/// The beds of the cells, by their ids.
struct CellPlaceSaveData {
    tsl::ordered_map<std::string, CellPlaceState> CellPlacesState;
};
BOOST_DESCRIBE_STRUCT(CellPlaceSaveData, (), (CellPlacesState))

} // namespace Game
