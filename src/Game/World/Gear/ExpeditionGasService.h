#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. The flamethrower's tank.
class ExpeditionGasService final {};

} // namespace Game
