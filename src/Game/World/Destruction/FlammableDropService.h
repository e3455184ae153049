#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Drops what burnt objects leave.
class FlammableDropService final {};

} // namespace Game
