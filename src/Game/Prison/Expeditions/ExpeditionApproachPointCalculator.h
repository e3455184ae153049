#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Finds where a worker stands to hit an object.
class ExpeditionApproachPointCalculator final {};

} // namespace Game
