#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers what was paid lately.
class CostHistoryService final {};

} // namespace Game
