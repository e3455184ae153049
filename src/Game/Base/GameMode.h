#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// `Level` is the prison.
enum class GameMode { Level, Expeditions };
BOOST_DESCRIBE_ENUM(GameMode, Level, Expeditions)

} // namespace Game
