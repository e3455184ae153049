#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <set>
#include <string>

namespace Game {

/// What lasts from one expedition to the next.
struct ExpeditionGlobalSaveModel {
    /// The level groups whose truck is built.
    std::set<std::string> UnlockedGroups;
    int EnterCount = 0;
    /// Like `EnterCount`, but without the trips of the tutorial.
    int RegularLevelNumber = 0;
};
BOOST_DESCRIBE_STRUCT(ExpeditionGlobalSaveModel, (), (UnlockedGroups, EnterCount, RegularLevelNumber))

} // namespace Game
