#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The beds and the places in queues.
class PlacesProperties final {};

} // namespace Game
