#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Tells whether the condition of a stage is met.
class UnlockConditionCheckService final {};

} // namespace Game
