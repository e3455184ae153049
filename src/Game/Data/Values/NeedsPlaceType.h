#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// What a prisoner does at one place of a needs room.
enum class NeedsPlaceType { Default, Bench, Boards, Hoop, Bar };
BOOST_DESCRIBE_ENUM(NeedsPlaceType, Default, Bench, Boards, Hoop, Bar)

} // namespace Game
