#pragma once

#include "Game/Data/Values/Cost.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

/// The prices that the player has met so far.
struct CostHistorySaveData {
    /// The highest price in each currency.
    tsl::ordered_map<std::string, float> MaxCosts;
    Cost LastQuestCost;
};
BOOST_DESCRIBE_STRUCT(CostHistorySaveData, (), (MaxCosts, LastQuestCost))

} // namespace Game
