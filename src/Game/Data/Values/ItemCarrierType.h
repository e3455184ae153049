/*
 * Names who can carry an item; a value-initialised carrier is None.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

enum class ItemCarrierType { None, Player, Worker, Prisoner };
BOOST_DESCRIBE_ENUM(ItemCarrierType, None, Player, Worker, Prisoner)

} // namespace Game
