#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Places what can be smashed or burnt.
class DestructibleObjectsSpawnService final {};

} // namespace Game
