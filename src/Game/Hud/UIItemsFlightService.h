#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Flies items to their counters.
class UIItemsFlightService final {};

} // namespace Game
