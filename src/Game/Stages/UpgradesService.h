#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers the stage of everything that can be upgraded.
class UpgradesService final {};

} // namespace Game
