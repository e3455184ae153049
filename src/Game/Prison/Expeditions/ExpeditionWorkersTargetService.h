#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Shares out the objects among the workers.
class ExpeditionWorkersTargetService final {};

} // namespace Game
