#pragma once

#include "Game/Data/Values/FeatureType.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

struct FeaturesSaveData {
    /// In the order in which they were unlocked.
    std::vector<FeatureType> UnlockedFeatureTypes;
};
BOOST_DESCRIBE_STRUCT(FeaturesSaveData, (), (UnlockedFeatureTypes))

} // namespace Game
