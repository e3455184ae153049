#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The rooms in which prisoners meet their needs.
class NeedsRoomsService final {};

} // namespace Game
