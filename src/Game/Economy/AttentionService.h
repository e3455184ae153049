#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Turns the player's eye to a place on the map.
class AttentionService final {};

} // namespace Game
