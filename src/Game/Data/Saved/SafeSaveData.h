#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The money in the safe.
struct SafeSaveData {
    int Amount = 0;
};
BOOST_DESCRIBE_STRUCT(SafeSaveData, (), (Amount))

} // namespace Game
