#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Puts the warden on the map.
class PlayerService final {
public:
    void BuildLevelManually() {}
};

} // namespace Game
