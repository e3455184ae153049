#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Finds where on the map an item can be had.
class InventoryItemFinderService final {};

} // namespace Game
