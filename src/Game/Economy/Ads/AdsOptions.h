#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

struct AdsOptions {
    /// Whether `EditorAdOverlay` stands in for the SDK's ads. It needs somebody who presses its buttons.
    bool UsesOverlay = false;

    /// With the overlay where a window is open.
    static AdsOptions ForThisRun();
};

} // namespace Game
