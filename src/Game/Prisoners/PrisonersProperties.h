#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. What prisoners and rooms tell each other.
class PrisonersProperties final {};

} // namespace Game
