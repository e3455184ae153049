#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Knows what lies on the shelves.
class ShelvesService final {};

} // namespace Game
