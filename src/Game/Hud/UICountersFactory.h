#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Makes the counters of the balances.
class UICountersFactory final {};

} // namespace Game
