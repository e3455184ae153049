#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Presents a newly hired production worker.
class ProductionWorkersShowFlow final {};

} // namespace Game
