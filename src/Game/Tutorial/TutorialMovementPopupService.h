#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Shows how to walk.
class TutorialMovementPopupService final {};

} // namespace Game
