#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The hammer's level and skin.
class HammerService final {};

} // namespace Game
