#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

struct SafeLevelContent {
    /// The safe's stage index.
    int Level = 0;
    int SafeMaxCapacity = 0;
};
BOOST_DESCRIBE_STRUCT(SafeLevelContent, (), (Level, SafeMaxCapacity))

/// The section "Safe".
struct SafeContent {
    std::vector<SafeLevelContent> SafeLevels;

    /// Null for a stage that leaves the capacity as it is.
    const SafeLevelContent* FindSafeLevel(int level) const;
};
BOOST_DESCRIBE_STRUCT(SafeContent, (), (SafeLevels))

} // namespace Game
