#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Where expedition workers stand, and what they look like.
class ExpeditionWorkerEnvironment final {};

} // namespace Game
