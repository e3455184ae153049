#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Reports the hiring of workers.
class WorkersAnalytics final {};

} // namespace Game
