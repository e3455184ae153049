#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Darkens the screen around the button to tap.
class UiTutorialOverlayService final {};

} // namespace Game
