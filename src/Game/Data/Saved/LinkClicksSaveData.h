#pragma once

#include "Game/Data/Values/LinkType.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

namespace Game {

/// How often each of the game's social pages was opened.
struct LinkClicksSaveData {
    tsl::ordered_map<LinkType, int> Clicks;
};
BOOST_DESCRIBE_STRUCT(LinkClicksSaveData, (), (Clicks))

} // namespace Game
