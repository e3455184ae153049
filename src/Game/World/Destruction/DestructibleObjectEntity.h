#pragma once

#include "Game/World/Levels/MapEntity.h"

namespace Game {

/// NOT BUILT YET. A piece of rubble that can be smashed or burnt.
class DestructibleObjectEntity : public MapEntity {
public:
    /// Draws the player's eye to it.
    void PlayShowEffect() {}
};

} // namespace Game
