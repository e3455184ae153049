#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The highest level of the prison whose reward was handed out. The first level has none.
struct PrisonLevelData {
    int LastLevelRewarded = 1;
};
BOOST_DESCRIBE_STRUCT(PrisonLevelData, (), (LastLevelRewarded))

} // namespace Game
