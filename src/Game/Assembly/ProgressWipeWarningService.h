#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Tells the player, once, that an update has wiped the saves.
class ProgressWipeWarningService final {
public:
    void TryShowProgressWipeWarning() {}
};

} // namespace Game
