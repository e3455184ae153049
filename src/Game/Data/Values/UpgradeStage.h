#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <compare>
#include <string>

namespace Game {

/// One stage of one object.
struct UpgradeStage {
    std::string ID;
    int StageIndex = 0;

    auto operator<=>(const UpgradeStage&) const = default;
};
BOOST_DESCRIBE_STRUCT(UpgradeStage, (), (ID, StageIndex))

} // namespace Game
