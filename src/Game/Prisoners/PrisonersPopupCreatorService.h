#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Opens the list of prisoners.
class PrisonersPopupCreatorService final {};

} // namespace Game
