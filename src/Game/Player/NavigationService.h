#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Draws the way to a target on the ground.
class NavigationService final {};

} // namespace Game
