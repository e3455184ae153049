#pragma once

#include "Game/Base/Prelude.h"
#include "Lumeno/StoreRecords.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// So many of an item, as offers, products and letters give them.
struct RewardInfo {
    std::string ID;
    int Value = 0;
    Lumeno::LMProductType ProductType = Lumeno::LMProductType::Consumable;
};
BOOST_DESCRIBE_STRUCT(RewardInfo, (), (ID, Value, ProductType))

/// A reward that grows with the game: `CoefficientValue` times the highest price seen in that item so far, and at least
/// `MinimumValue`.
struct CoefficientRewardInfo {
    std::string ID;
    int CoefficientValue = 0;
    int MinimumValue = 0;
};
BOOST_DESCRIBE_STRUCT(CoefficientRewardInfo, (), (ID, CoefficientValue, MinimumValue))

} // namespace Game
