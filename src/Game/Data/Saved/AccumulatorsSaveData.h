#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct AccumulatorState {
    int StoredValue = 0;
    int TotalReceived = 0;
};
BOOST_DESCRIBE_STRUCT(AccumulatorState, (), (StoredValue, TotalReceived))

/// What the accumulators hold, by their ids.
struct AccumulatorsSaveData {
    tsl::ordered_map<std::string, AccumulatorState> AccumulatorsState;
};
BOOST_DESCRIBE_STRUCT(AccumulatorsSaveData, (), (AccumulatorsState))

} // namespace Game
