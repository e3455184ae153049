#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Crafts items.
class WorkshopCraftService final {};

} // namespace Game
