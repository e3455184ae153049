#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The places at which prisoners meet their needs.
class NeedsPlacesService final {};

} // namespace Game
