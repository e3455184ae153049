#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Knows what has been destroyed.
class DestructibleObjectsTrackerService final {};

} // namespace Game
