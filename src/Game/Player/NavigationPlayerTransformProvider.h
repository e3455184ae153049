#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Lets the way to a target begin at the warden.
class NavigationPlayerTransformProvider final {};

} // namespace Game
