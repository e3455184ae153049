#pragma once

#include "Game/Modes/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. Makes the hammer stronger for a while.
class HammerBoosterService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
