#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Makes the flamethrower stronger for a while.
class FlamethrowerBoosterService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
