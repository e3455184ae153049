#pragma once

#include "Game/Base/GameMode.h"

namespace Game {

/// What the timers need to know of the game modes.
class ICurrentGameMode {
public:
    virtual ~ICurrentGameMode() = default;

    virtual GameMode CurrentGameMode() const = 0;
};

} // namespace Game
